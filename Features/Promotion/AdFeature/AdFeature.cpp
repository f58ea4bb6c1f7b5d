#include "Features/Promotion/AdFeature/AdFeature.h"

#include "Features/AllFeature.h"
#include "Features/Promotion/AdFeature/Components.h"

static const AllFeature::Place<AdFeature> place;

static void ShowAdSystem(CoreEntity request)
{
    if (request.Get<ShowAd>().Type == AdTypes::Rewarded)
        core.Create<NoVideoAvailable>();
    request.Destroy();
}

AdFeature::AdFeature() : Feature("AdFeature")
{
    React<Added<ShowAd>, ShowAdSystem>();
}
