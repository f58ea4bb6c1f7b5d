#include "Features/Progress/BattlePass_V2Feature/BP2PurchaseView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

void BP2PurchaseView::Start()
{
    Listen<Added<PurchasePreminmBattlePass>>(core, [this] { OnPassObtained(); });
    Listen<Added<ZarinpalShopProduct>, Added<UserIp>>(core, [this] { ShowOffers(); });
}

void BP2PurchaseView::OnPassObtained()
{
    if (!core.Has<BP2>())
        return;
    Windows::Close(WindowName);
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
    emit passObtained(core.Get<PurchasePreminmBattlePass>().Type == PurchasePreminmBattlePassType::plus);
}

void BP2PurchaseView::ShowOffers()
{
    QList<QVariantMap> offers;
    for (const auto& product : ShopCatalogue::On(ShopShelf::BattlePass))
        offers << QVariantMap{{"id", product.Id}, {"isPlus", !offers.isEmpty()}, {"isInDollars", !ShopCatalogue::ShowsToman()},
            {"price", ShopCatalogue::Price(product.PriceTooman, product.PriceUSD).ToVariant()}};
    _offers.Show(offers);
}

void BP2PurchaseView::OnOfferClicked(int productId)
{
    if (BP2Store::IsRestored() && BP2Service::PassHeld() == BP2UnlockType::Free)
        ZarinpalShop::OnClicked(productId);
}

struct PointOffer {
    int Points = 0;
    int Gems = 0;

    /// From higher levels on, a part of the points would be worth nothing.
    int LastLevel() const { return BP2Service::MaxLevel - Points / BP2Service::ProgressCap.back(); }
    QVariantMap Row() const { return {{"points", Points}, {"price", Gems}, {"lastLevel", LastLevel()}}; }
};
static constexpr PointOffer forVideo{20}, oneLevel{25, 10}, fiveLevels{125, 40};

QVariantMap BP2PurchaseView::PointOffers()
{
    return {{"video", forVideo.Row()}, {"oneLevel", oneLevel.Row()}, {"fiveLevels", fiveLevels.Row()}};
}

/// Above the highest level, points are worth nothing.
static bool CanRise()
{
    if (ValueOf<BP2Level>() >= BP2Service::MaxLevel)
        Say({"به بالاترین سطح رسیده‌اید!", "You have reached the highest level!", "لقد وصلت إلى أعلى مستوى!"});
    return core.Has<BP2Progress>() && ValueOf<BP2Level>() < BP2Service::MaxLevel;
}

static void LevelUp(const PointOffer& offer)
{
    if (CanRise() && Gems::Pay(offer.Gems))
        BP2Service::AddExperience(offer.Points);
}

void BP2PurchaseView::LevelUp1()
{
    LevelUp(oneLevel);
    AnalyticsService::LogEvent("BP2_LvlUp1");
}

void BP2PurchaseView::LevelUp5()
{
    LevelUp(fiveLevels);
    AnalyticsService::LogEvent("BP2_LvlUp5");
}

static void VidAdReward()
{
    BP2Service::AddExperience(forVideo.Points);
    AnalyticsService::LogEvent("BP2_LvlUpVid");
}

void BP2PurchaseView::VidAdd()
{
    if (CanRise())
        AdvertisementService::ShowReadyVideoAd(VidAdReward);
}
