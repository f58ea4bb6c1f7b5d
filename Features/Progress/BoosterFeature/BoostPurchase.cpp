/*
 * Sells or gives boost days and stores the new expiry. `Buy` finds the price and picks one of two
 * ways to pay, through the server's balance or with the gems on the device. Both lead to
 * `DeliverPurchase`, which differs from `Give` in how it counts today and in reporting a purchase.
 * Purchases and gifts meet in `ActivateBoost`, the one place here that writes the expiry.
 */
#include "Features/Progress/BoosterFeature/BoostPurchase.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Progress/BoosterFeature/Components.h"

namespace BoostPurchase {

namespace {

const Words noPrices{"اطلاعات بسته ها بصورت ناقص دریافت شده است. لطفا بازی را ببندید و دوباره باز کنید.",
    "Package information has been received incompletely. Please close the game and open it again.",
    "تم استلام معلومات الحزمة بشكل غير كامل. الرجاء إغلاق اللعبة وفتحها مرة أخرى."};
const Words readFailed{"دریافت اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
    "There was a problem getting the information, please try again!", "حدثت مشكلة في الحصول على المعلومات ، يرجى المحاولة مرة أخرى!"};
const Words writeFailed{"ارسال اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
    "There was a problem sending information, please try again !", "كانت هناك مشكلة في إرسال المعلومات ، يرجى المحاولة مرة أخرى!"};
const Words tooFewGems{"به اندازه کافی الماس نداری، برای خرید به فروشگاه سر بزن", "You don't have enough gems, visit the store to buy",
    "ليس لديك ما يكفي من الماس ، قم بزيارة المتجر للشراء"};

constexpr int boostProductId = 5589;

// Adds the gift without counting the rest of today. With 2 total days, a gift of 7 gives 9, where
// a purchase of 7 gives 2 + 1 + 7 = 10.
int TotalDaysAfterGift(int giftDays)
{
    return ValueOf<BoostedAccount>() + giftDays;
}

/// Returns the new `BoostedAccount::TotalDays` after a purchase. If a boost is already active, today counts as one more day, because
/// `TotalDays` only includes the days after today.
int TotalDaysAfterPurchase(int boughtDays)
{
    const auto restOfToday = core.Has<BoostedAccount>() ? 1 : 0;
    return ValueOf<BoostedAccount>() + restOfToday + boughtDays;
}

// `totalDays` replaces the old total and isn't added to it, so callers must include the days that
// were left. The expiry is counted from now, and the device and the backend get the same string.
void ActivateBoost(int totalDays)
{
    const auto expiry = VlDateTime::Now().AddDays(totalDays).ToNewString();
    Preferences::Set("Boost", expiry);
    BackendUserDataService::UpdateUserData({{"Boost", expiry}});
    core.Replace<BoostedAccount>(totalDays);
    core.Create<BoostExtended>();
}

void DeliverPurchase(int days)
{
    ActivateBoost(TotalDaysAfterPurchase(days));
    // Sets a purchase apart from a gift for `BoostView::AnnounceBoost`. The id is the same for
    // each length of boost.
    core.Create<PurchaseSuccessful>(boostProductId);
}

int PriceOf(int days, const BoosteProductsPrice& prices)
{
    // Any number other than 1 and 7 gets the price of 30 days.
    return days == 1 ? prices.Boost_1day_Price : days == 7 ? prices.Boost_7day_Price : prices.Boost_30day_Price;
}

void SayWhyRefused(ServerBalance::Refusal refusal)
{
    using enum ServerBalance::Refusal;
    // Another kind of refusal shows no message here.
    if (refusal == TooLittle)
        Say(tooFewGems, {.Seconds = 4});
    else if (refusal == ReadFailed)
        Say(readFailed, {.Seconds = 4});
    else if (refusal == WriteFailed)
        Say(writeFailed, {.Seconds = 4});
}

Routine BuyOnBackend(int days, int price)
{
    const auto payment = co_await ServerBalance::Spend(ServerBalance::Currency::Gem, price, [days] { DeliverPurchase(days); });
    if (!payment)
        SayWhyRefused(payment.Error);
}

void BuyOnDevice(int days, int price)
{
    // A balance equal to the price is enough. The check comes before `PayOrSayWhy` so that a
    // shortage gets the same message as on the backend.
    if (core.Get<Gem>().Value < price)
        Say(tooFewGems, {.Seconds = 4});
    else if (Gems::PayOrSayWhy(price))
        DeliverPurchase(days);
}

} // namespace

void Buy(int days)
{
    const auto* prices = core.Find<BoosteProductsPrice>();
    if (!prices)
        return Say(noPrices, {.Seconds = 4});
    const auto price = PriceOf(days, *prices);
    const auto isOnline = core.Is<InternetAvailable>();
    const auto hasBackendWithoutBalance = BackendService::IsAlternativeUp();
    // A logged-in player pays through the backend even if the alternative is up too. `Buy` doesn't
    // wait for that payment to end, so the routine is detached.
    if (isOnline && BackendService::IsLoggedIn())
        BuyOnBackend(days, price).Detach();
    else if (isOnline && hasBackendWithoutBalance)
        BuyOnDevice(days, price);
    else
        ServerBalance::SayInternetIsDown();
}

void Give(int days)
{
    ActivateBoost(TotalDaysAfterGift(days));
}

} // namespace BoostPurchase
