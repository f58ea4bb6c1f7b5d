/*
 * Takes a purchase from the click to the delivery of the goods. A click on a product priced in
 * coins or gems stores a `BuyCoinsAreYouSure` question; confirming it starts the payment, which
 * receives the delivery as a callback. Other products go straight to delivery. All routes,
 * including awards from the back end, meet in `IncreasePlayerGoods`, which records the id and then
 * picks the grant function by the id's range.
 */
#include "Features/Economy/ShopFeature/ZarinpalShop.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/CreditFeature/Coins.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

// Products with ids above `lastShopTileId` are delivered by `GrantSpecialProduct`, and the others by `GrantTile`.
constexpr int lastShopTileId = 999;
constexpr int boostedDailyReward = 1001;
constexpr int battlePass = 8000;
constexpr int battlePassWithPlus = 8001;
constexpr int boostedDailyRewardRials = 29'900;
constexpr int battlePassRials = 40'000;
constexpr int battlePassWithPlusRials = 55'000;
/// The product ids of the weekly rewards for ranks 1, 2, 3, 4 to 10, and 11 to 100.
const QList rewardsOfTheWeek = {7001, 7002, 7003, 7004, 7011};

constexpr auto dollarCurrency = "GIAP";
constexpr auto rialCurrency = "";
constexpr auto gameCurrency = "CIAP";

void ReportRials(int id, int price)
{
    AnalyticsService::SendRealMoneyEvent(QString::number(id) + "IRR", price);
}

// Sends at most one event, named after the id and the currency. Friend slots (1000) give "1000USD"
// with 1.99 for dollars and "1000IRR" with 14900 for rials. Purchases with coins or gems send
// nothing, because no real money was spent.
void ReportSale(int id, const QString& currency, double dollars, int rials)
{
    if (currency == dollarCurrency)
        AnalyticsService::SendRealMoneyEvent(QString::number(id) + "USD", dollars);
    else if (currency != gameCurrency)
        ReportRials(id, rials);
}

void GrantTile(const ZarinpalShopProduct& tile, const QString& currency)
{
    // The marker and the credit share one entity, so that the marker applies to this credit and
    // not to others.
    core.Create<DontUseBoost>().Add<IncreaseCredit>(tile.CreditToGive);
    core.Create<PurchaseSuccessful>(tile.Id);
    core.Create<IncreaseGem>(tile.GemToGive);
    AnalyticsService::LogEvent(QString("purchase_ShopProduct_%1").arg(tile.Id));
    constexpr auto windowThatAlsoSellsTiles = "resubscribe";
    Windows::Close(windowThatAlsoSellsTiles);
    if (tile.Type() == ProductTypes::Plus)
        core.Create<BoughtPlusMemberShip>(tile.PlusDurationInDays);
    if (tile.Type() == ProductTypes::PlusGift)
        core.Replace<MyCurrentGiftsStock>(Balances::ClampedSum(ValueOf<MyCurrentGiftsStock>(), tile.NumberOfGiftsToGive));
    // Replacing the component, instead of changing its value in place, lets `ShopFeature` react
    // and save the new total.
    core.Replace<TotalShopPurchasesInIRT>(Balances::ClampedSum(ValueOf<TotalShopPurchasesInIRT>(), tile.PriceTooman));
    ReportSale(tile.Id, currency, ShopCatalogue::DollarsText(tile.PriceUSD).toDouble(), tile.PriceTooman);
}

void GrantFriendSlots(const QString& currency)
{
    Say({"لیست دوستان گسترش یافت.", "friends list unlocked.", "تم توسيع قائمة الأصدقاء."}, {.Seconds = 4, .Color = Qt::green});
    ParticleService::Celebrate();
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
    ReportSale(ZarinpalShop::FriendSlots, currency, ZarinpalShop::FriendSlotsDollars, ZarinpalShop::FriendSlotsToman);
    // This entry is what records the unlock in the player's data. The steps above are only
    // feedback and reporting.
    BackendUserDataService::UpdateUserData({{"FriendsExtraSlot", "Unlocked"}});
}

void GrantBoostedDailyReward()
{
    // Without a current offer there is no entity to unlock, so nothing is reported either. The
    // unlocked state must go on the entity that holds the offer.
    const auto offer = core.Holder<BoostedDailyRewardAvailable>();
    if (!offer)
        return;
    AnalyticsService::SendCustomEvent("Boosted_Bought");
    ReportRials(boostedDailyReward, boostedDailyRewardRials);
    offer.Replace<BoostedDailyRewardLockSituation>(LockSituation::Unlocked);
}

void GrantBattlePass(int id, const PurchasePreminmBattlePass& pass, const char* event, int rials)
{
    core.Replace<PurchasePreminmBattlePass>(pass);
    AnalyticsService::SendCustomEvent(event);
    ReportRials(id, rials);
}

void GrantSpecialProduct(int id, const QString& currency)
{
    using enum PurchasePreminmBattlePassType;
    const auto grantRewardOfWeeklyPlacement = [](qsizetype placement) { core.Replace<WeeklyMMRPlacement>(static_cast<int>(placement)); };
    // The position in the list determines the placement, so the order of `rewardsOfTheWeek`
    // matters: 7001 has index 0 and gives placement 1, and 7011 has index 4 and gives placement 5,
    // which stands for ranks 11 to 100.
    if (const auto index = rewardsOfTheWeek.indexOf(id); index >= 0)
        grantRewardOfWeeklyPlacement(index + 1);
    else if (id == ZarinpalShop::FriendSlots)
        GrantFriendSlots(currency);
    else if (id == boostedDailyReward)
        GrantBoostedDailyReward();
    else if (id == battlePass)
        GrantBattlePass(id, {.Type = normal}, "BattlePass_GOT_Bought", battlePassRials);
    else if (id == battlePassWithPlus)
        GrantBattlePass(id, {.Type = plus, .BattlePassXp = 250, .Gem = 100}, "BattlePassPlus_GOT_Bought", battlePassWithPlusRials);
    else if (id == ZarinpalShop::CurrentBundleProduct)
        BundlesService::UnlockCurrentBundle(BundleUnlockType::RealMoney);
}

void AskWhetherToPay(const BuyCoinsAreYouSure& question)
{
    // Replaces a question that is still open, so a confirmation applies to the product clicked
    // last.
    core.Replace<BuyCoinsAreYouSure>(question);
}

void StorePurchase(int id)
{
    // Splitting an empty text would otherwise give one empty part, and the first purchase would be
    // stored as "-200" instead of "200". Repeated purchases of a product stay in the list as
    // duplicates.
    auto purchases = Preferences::Text(PrefsKeys::PurchasesKey).split('-', Qt::SkipEmptyParts);
    purchases.append(QString::number(id));
    Preferences::Set(PrefsKeys::PurchasesKey, purchases.join('-'));
}

void GrantMoneyProductForFree(int id)
{
    const auto isDoubleTap = core.Is<GlobalLoading>();
    if (isDoubleTap)
        return;
    LoadingHold::BlockSecondTap().Detach();
    // The market decides only which currency is reported, not what the player receives.
    const auto isGoogle = GameController::instance().CurrentMarket == GameController::Markets::Google;
    ZarinpalShop::IncreasePlayerGoods(id, isGoogle ? dollarCurrency : rialCurrency);
}

} // namespace

// Sorts products by how they are paid for. Coins are checked before gems, so a product with both
// prices is sold for coins.
void ZarinpalShop::OnProductClicked(int id)
{
    if (!core.Is<InternetAvailable>())
        return core.Set<NoInternet>();
    const auto* tile = ShopCatalogue::FindProduct(id);
    const auto isSoldForCoins = tile && tile->PriceInCoins > 0;
    if (isSoldForCoins)
        return AskWhetherToPay({.ProductId = id, .Coins = tile->PriceInCoins});
    // An id that the catalogue doesn't know has no tile and counts as sold for money. After this
    // check, `tile` can't be null.
    const auto isSoldForMoney = !tile || !tile->IsSoldForGems();
    if (isSoldForMoney)
        return GrantMoneyProductForFree(id);
    // Checked before the question appears, so that the player isn't asked to spend gems on coins
    // that don't fit in the balance.
    if (Coins::FitOrSayWhy(tile->CreditToGive))
        AskWhetherToPay({.ProductId = id, .Gems = tile->PriceInGems()});
}

/// Starts the payment that the player has confirmed. A second call has no effect, because the first call removes `BuyCoinsAreYouSure`.
void ZarinpalShop::OnPaymentConfirmed()
{
    if (!core.Has<BuyCoinsAreYouSure>())
        return;
    // A copy, because the id and prices are still needed after the component is destroyed.
    const auto question = core.Get<BuyCoinsAreYouSure>();
    core.Destroy<BuyCoinsAreYouSure>();
    // The payment calls this to deliver the product. The id is captured by value, so the callback
    // stays valid even if it runs after this function has returned.
    const auto deliverProduct = [id = question.ProductId] { IncreasePlayerGoods(id, gameCurrency); };
    // `OnProductClicked` fills in either `Coins` or `Gems`, so a positive number of coins is
    // enough to tell the two payments apart.
    if (question.Coins > 0)
        ServerBalance::SpendCoins(question.Coins, deliverProduct);
    else
        MarketsService::instance().PurchaseItemFromPlayfabWithGem(deliverProduct, question.Gems);
}

void ZarinpalShop::OnPaymentDeclined()
{
    // With the question gone, a later call of `OnPaymentConfirmed` does nothing.
    core.Destroy<BuyCoinsAreYouSure>();
}

void ZarinpalShop::IncreasePlayerGoods(int id, const QString& currency)
{
    core.Replace<ProfileChangePending>();
    StorePurchase(id);
    // Id 1000 is the first special product, while 200 is looked up in the catalogue. An id that
    // neither branch knows is stored above but grants nothing.
    if (id > lastShopTileId)
        GrantSpecialProduct(id, currency);
    else if (const auto* tile = ShopCatalogue::FindProduct(id))
        GrantTile(*tile, currency);
}

void ZarinpalShop::OnGeneralPurchaseSucceed(const QString& productID, const QString& currency)
{
    // An empty optional compares less than 0, so text that isn't a number is rejected together
    // with negative ids. "7002" passes and ends up as weekly placement 2.
    if (const auto id = WholeNumber(productID); id >= 0)
        IncreasePlayerGoods(*id, currency);
}
