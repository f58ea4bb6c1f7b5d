#include "Features/Promotion/AdFeature/AdvertisementService.h"

#include "Features/Promotion/AdFeature/Components.h"

void AdvertisementService::ShowVideoAd(std::function<void()> rewardAction)
{
    core.Create<ShowAd>(AdTypes::Rewarded, std::move(rewardAction));
}
