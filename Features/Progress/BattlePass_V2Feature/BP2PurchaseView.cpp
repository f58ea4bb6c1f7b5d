/*
 * Sells passes and points, and holds back what the player has too few levels left to use. A click
 * on a pass only starts the purchase in the shop. The pass arrives later as a
 * `PurchasePreminmBattlePass`, which closes the window and plays the sound. Points go through
 * `CanTakeOrSayWhy`, then through payment or a video, and end in `BP2Service::AddExperience`.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2PurchaseView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LanguageFeature/Components.h"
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
    // The offers are rebuilt whenever one of these arrives, so the order in which they arrive
    // doesn't matter.
    Listen<Added<ZarinpalShopProduct>, Added<UserIp>, Added<BP2Level>>(core, [this] { ShowOffers(); });
}

void BP2PurchaseView::OnPassObtained()
{
    if (!core.Has<BP2>())
        return;
    Windows::Close(WindowName);
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
    emit passObtained(core.Get<PurchasePreminmBattlePass>().Type == PurchasePreminmBattlePassType::plus);
}

struct PointOffer {
    int Points = 0;
    int Gems = 0;

    // Subtracts the levels that the points are worth from the highest level. If `LevelCap` were 25
    // and `MaxLevel` 30, 125 points would be worth 5 levels and be offered up to level 25. An
    // offer worth less than a level counts as one, so nothing is offered at the highest level.
    int LastLevelToUseAll() const { return BP2Service::MaxLevel - std::max(1, Points / BP2Service::LevelCap); }
    QVariantMap Row() const { return {{"points", Points}, {"price", Gems}, {"lastLevel", LastLevelToUseAll()}}; }
};
static constexpr PointOffer forVideo{.Points = 20};
static constexpr PointOffer oneLevel{.Points = 25, .Gems = 10};
static constexpr PointOffer fiveLevels{.Points = 125, .Gems = 40};
// Not sold on its own. Only its last level is used, to decide whether the plus pass is offered.
static constexpr PointOffer pointsOfPlusPass{.Points = 250};

/// Returns the player's level, plus the levels that their unconverted points are worth. `BP2Level` can lag behind, because it rises by
/// only one in each frame.
static int LevelFromAllPoints()
{
    return ValueOf<BP2Level>() + ValueOf<BP2Progress>() / BP2Service::LevelCap;
}

void BP2PurchaseView::ShowOffers()
{
    const auto canUseAllPointsOfPlus = LevelFromAllPoints() <= pointsOfPlusPass.LastLevelToUseAll();
    const auto products = ShopCatalogue::ProductsOn(ShopShelf::BattlePass);
    QList<QVariantMap> offers;
    for (const auto& product : products) {
        // Relies on the normal pass being the first product on the shelf. Each other product is
        // treated as a plus pass.
        const auto isNormalPass = product.Id == products.front().Id;
        if (!isNormalPass && !canUseAllPointsOfPlus)
            continue;
        offers << QVariantMap{
            {"id", product.Id},
            {"isPlus", !isNormalPass},
            {"isInDollars", !ShopCatalogue::ArePricesInToman()},
            {"price", ShopCatalogue::PriceText(product.PriceTooman, product.PriceUSD).ToVariant()},
        };
    }
    _offers.Show(offers);
}

void BP2PurchaseView::OnOfferClicked(int productId)
{
    // Ignores the click unless the restored data shows a player on the free track, so a pass
    // holder can't start another purchase here.
    if (BP2Store::IsRestored() && BP2Service::PassHeld() == BP2UnlockType::Free)
        ZarinpalShop::OnProductClicked(productId);
}

QVariantMap BP2PurchaseView::PointOffers()
{
    return {{"video", forVideo.Row()}, {"oneLevel", oneLevel.Row()}, {"fiveLevels", fiveLevels.Row()}};
}

// Gives a reason only at the highest level. If the data isn't restored yet or the offer is too
// large for the levels left, the answer is a silent false.
static bool CanTakeOrSayWhy(const PointOffer& offer)
{
    const auto level = LevelFromAllPoints();
    if (level >= BP2Service::MaxLevel)
        Say({"به بالاترین سطح رسیده‌اید!", "You have reached the highest level!", "لقد وصلت إلى أعلى مستوى!"});
    return BP2Store::IsRestored() && level <= offer.LastLevelToUseAll();
}

static void BuyPoints(const PointOffer& offer)
{
    // The order matters: gems are taken only after the offer has been checked, and points are
    // added only after the payment has succeeded.
    if (CanTakeOrSayWhy(offer) && Gems::PayOrSayWhy(offer.Gems))
        BP2Service::AddExperience(offer.Points);
}

void BP2PurchaseView::LevelUp1()
{
    BuyPoints(oneLevel);
    AnalyticsService::LogEvent("BP2_LvlUp1");
}

void BP2PurchaseView::LevelUp5()
{
    BuyPoints(fiveLevels);
    AnalyticsService::LogEvent("BP2_LvlUp5");
}

void BP2PurchaseView::VidAdd()
{
    // Passed on as a callback, so whether the player can use the points is checked before the
    // video and not again afterwards.
    const auto addPoints = [] {
        BP2Service::AddExperience(forVideo.Points);
        AnalyticsService::LogEvent("BP2_LvlUpVid");
    };
    if (CanTakeOrSayWhy(forVideo))
        AdvertisementService::ShowReadyVideoAd(addPoints);
}
