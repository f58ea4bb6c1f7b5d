#include "Features/Progress/BoosterFeature/BoostPurchase.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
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

/// What is left of today counts as a whole day.
int DaysWith(int days)
{
    const auto* boost = core.Find<BoostedAccount>();
    return days + (boost ? boost->TotalDays + 1 : 0);
}

QString ExpiryIn(int days)
{
    return PlayfabTimeService::GetCurrentTime().AddDays(days).ToNewString();
}

void Grant(int totalDays, int price)
{
    Preferences::Set("Boost", ExpiryIn(totalDays));
    core.Create<IncreaseGem>(-price);
    core.Replace<BoostedAccount>(totalDays);
    core.Create<PurchaseSuccessful>(boostProduct);
}

Routine BuyOnBackend(int totalDays, int price)
{
    using BackendStatisticService::Statistics;
    const LoadingHold hold;
    const auto stored = co_await Ask<Statistics, QString>(
        [](auto succeed, auto fail) { BackendStatisticService::GetPlayerStatistics({"Gem"}, succeed, fail); });
    if (!stored)
        co_return Say(readFailed, 4);
    if (stored->value("Gem") < price)
        co_return Say(tooFewGems, 4);

    const Statistics left{{"Gem", stored->value("Gem") - price}};
    if (!co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendStatisticService::SendStatistic(left, succeed, fail); }))
        co_return Say(writeFailed, 4);
    const BackendUserDataService::Data expiry{{"Boost", ExpiryIn(totalDays)}};
    if (!co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendUserDataService::UpdateUserData(expiry, succeed, fail); })) {
        BackendStatisticService::SendStatistic({{"Gem", stored->value("Gem")}});
        co_return Say(writeFailed, 4);
    }
    Grant(totalDays, price);
}

} // namespace

void Buy(int days)
{
    // A second tap can come before the overlay is drawn. Both would pay for the same days.
    if (core.Is<GlobalLoading>())
        return;
    const auto* prices = core.Find<BoosteProductsPrice>();
    if (!prices)
        return Say(noPrices, 4);
    const auto price = days == 1 ? prices->Boost_1day_Price : days == 7 ? prices->Boost_7day_Price : prices->Boost_30day_Price;
    const auto isOnline = core.Is<InternetAvailable>();
    if (isOnline && core.Holder<Backend>().Has<BackendAuthenticate>())
        BuyOnBackend(DaysWith(days), price).Detach();
    else if (!isOnline || !core.Holder<Playfab>().Is<VlBackendAuthenticated>())
        ServerBalance::SayInternetIsDown();
    else if (core.Get<Gem>().Value < price)
        Say(tooFewGems, 4);
    else
        Grant(DaysWith(days), price);
}

void Give(int days)
{
    const auto* boost = core.Find<BoostedAccount>();
    const auto totalDays = days + (boost ? boost->TotalDays : 0);
    const auto expiry = ExpiryIn(totalDays);
    Preferences::Set("Boost", expiry);
    BackendUserDataService::UpdateUserData({{"Boost", expiry}});
    core.Replace<BoostedAccount>(totalDays);
}

} // namespace BoostPurchase
