#include "Features/Economy/ShopFeature/ServerBalance.h"

#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"

#include <QScopeGuard>

struct ServerSpendInProgress {
    using Kind = Core<Unique>;
};

namespace ServerBalance {

namespace {

using Statistics = BackendStatisticService::Statistics;
using OnDone = std::function<void()>;
using OnRefusal = std::function<void(Refusal)>;

const Words readFailed{"دریافت اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
    "There was a problem getting the information, please try again!", "حدثت مشكلة في الحصول على المعلومات ، يرجى المحاولة مرة أخرى!"};
const Words writeFailed{"ارسال اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
    "There was a problem sending information, please try again!", "كانت هناك مشكلة في إرسال المعلومات ، يرجى المحاولة مرة أخرى!"};
const Words tooFewGems{"به اندازه کافی الماس نداری، برای خرید به فروشگاه سر بزن", "You don't have enough gems, go to the store to buy them",
    "ليس لديك ما يكفي من الماس ، اذهب إلى المتجر لشرائه"};
const Words tooFewCoins{"به اندازه کافی سکه نداری، برای خرید به فروشگاه سر بزن",
    "You don't have enough coins, visit the shop to purchase more", "ليس لديك ما يكفي من العملات المعدنية، قم بزيارة المتجر لشراء المزيد"};

int BalanceOf(Currency currency)
{
    return currency == Currency::Gem ? core.Get<Gem>().Value : core.Get<Credit>().Value;
}

Routine Pay(Currency currency, int price, OnDone deliver, Statistics written, OnDone succeed, OnRefusal refuse)
{
    if (core.Is<ServerSpendInProgress>())
        co_return refuse(Refusal::Busy);
    core.Set<ServerSpendInProgress>();
    const auto end = qScopeGuard([] { core.Set<ServerSpendInProgress>(false); });
    const LoadingHold hold;

    // This also brings the device's balance up to date.
    if (!co_await Ask<Statistics, QString>([](auto take, auto fail) { BackendStatisticService::GetPlayerStatistics(take, fail); }))
        co_return refuse(Refusal::ReadFailed);
    const auto left = BalanceOf(currency) - price;
    if (left < 0)
        co_return refuse(Refusal::TooLittle);
    written[currency == Currency::Gem ? "Gem" : "Credit"] = left;

    const auto isTaken = co_await Ask<Done, QString>([&](auto take, auto fail) {
        // Delivered here, not after the wait: the routine only goes on in the next frame, but all of this has to happen in one.
        const auto deliverAndTake = [=] {
            core.Replace<ProfileChangePending>();
            deliver();
            currency == Currency::Gem ? core.Create<IncreaseGem>(-price) : core.Create<IncreaseCredit>(-price);
            take();
        };
        BackendStatisticService::SendStatistic(written, deliverAndTake, fail);
    });
    isTaken ? succeed() : refuse(Refusal::WriteFailed);
}

} // namespace

Task<Done, Refusal> Spend(Currency currency, int price, OnDone deliver, Statistics alsoChange)
{
    return Ask<Done, Refusal>([&](auto succeed, auto fail) { Pay(currency, price, deliver, alsoChange, succeed, fail).Detach(); });
}

void SayWhy(Currency currency, Refusal refusal)
{
    const auto& tooLittle = currency == Currency::Gem ? tooFewGems : tooFewCoins;
    if (refusal != Refusal::Busy)
        Say(refusal == Refusal::TooLittle ? tooLittle : refusal == Refusal::ReadFailed ? readFailed : writeFailed, {.Seconds = 4});
}

Routine SpendOrSayWhy(Currency currency, int price, OnDone deliver)
{
    if (const auto paid = co_await Spend(currency, price, deliver); !paid)
        SayWhy(currency, paid.Error);
}

void SpendCoins(int price, OnDone deliver)
{
    if (IsReachable())
        SpendOrSayWhy(Currency::Credit, price, std::move(deliver)).Detach();
    else
        SayInternetIsDown();
}

bool IsReachable()
{
    return core.Is<InternetAvailable>() && core.Holder<Backend>().Has<BackendId>();
}

void SayInternetIsDown()
{
    Say({"اینترنت قطع و یا ضعیف است، لطفا بازی را دوباره باز کنید", "The internet is down or weak, please open the game again.",
            "الإنترنت معطل أو ضعيف ، يرجى فتح اللعبة مرة أخرى."},
        {.Seconds = 4});
}

} // namespace ServerBalance
