#include "Features/Progress/BoosterFeature/BoostPurchase.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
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

constexpr int boostProduct = 5589;

/// How many days the boost lasts after a gift. What is left of today is not counted.
int DaysWithGift(int days)
{
    return days + ValueOf<BoostedAccount>();
}

/// The same after a purchase, for which the rest of today counts as a whole day.
int DaysWithPurchase(int days)
{
    return DaysWithGift(days) + core.Has<BoostedAccount>();
}

QString ExpiryIn(int days)
{
    return VlDateTime::Now().AddDays(days).ToNewString();
}

void Activate(int totalDays)
{
    const auto expiry = ExpiryIn(totalDays);
    Preferences::Set("Boost", expiry);
    BackendUserDataService::UpdateUserData({{"Boost", expiry}});
    core.Replace<BoostedAccount>(totalDays);
    core.Create<BoostExtended>();
}

void Deliver(int days)
{
    Activate(DaysWithPurchase(days));
    core.Create<PurchaseSuccessful>(boostProduct);
}

Routine BuyOnBackend(int days, int price)
{
    using enum ServerBalance::Currency;
    using enum ServerBalance::Refusal;
    const auto paid = co_await ServerBalance::Spend(Gem, price, [days] { Deliver(days); });
    if (!paid && paid.Error != Busy)
        Say(paid.Error == TooLittle ? tooFewGems : paid.Error == ReadFailed ? readFailed : writeFailed, {.Seconds = 4});
}

} // namespace

void Buy(int days)
{
    const auto* prices = core.Find<BoosteProductsPrice>();
    if (!prices)
        return Say(noPrices, {.Seconds = 4});
    const auto price = days == 1 ? prices->Boost_1day_Price : days == 7 ? prices->Boost_7day_Price : prices->Boost_30day_Price;
    const auto isOnline = core.Is<InternetAvailable>();
    if (isOnline && BackendService::IsLoggedIn())
        BuyOnBackend(days, price).Detach();
    else if (!isOnline || !BackendService::IsAlternativeUp())
        ServerBalance::SayInternetIsDown();
    else if (core.Get<Gem>().Value < price)
        Say(tooFewGems, {.Seconds = 4});
    else if (Gems::PayOrSayWhy(price))
        Deliver(days);
}

void Give(int days)
{
    Activate(DaysWithGift(days));
}

} // namespace BoostPurchase
