/*
 * Pays in coins or gems: refreshes the local balance from the back end, sends the reduced balance,
 * and delivers the goods once that is accepted. `Spend` does this work and returns refusals as
 * values, while `SpendOrSayWhy` and `SpendCoins` build on it and turn refusals into messages. One
 * flag in `core` covers both currencies, so a coin payment also blocks a gem payment.
 */
#include "Features/Economy/ShopFeature/ServerBalance.h"

#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"

#include <QScopeGuard>

// Set while `Spend` runs. Without it, two overlapping payments could subtract from the same
// starting balance, and the later write would undo the earlier charge.
struct ServerSpendInProgress {
    using Kind = Core<Unique>;
};

namespace ServerBalance {

namespace {

using Statistics = BackendStatisticService::Statistics;
using OnDone = std::function<void()>;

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

// Delivers and charges in one call, so that both happen in the same frame. The charge is a
// negative increase: a price of 700 gems creates `IncreaseGem(-700)`.
void DeliverAndCharge(Currency currency, int price, const OnDone& deliver)
{
    core.Replace<ProfileChangePending>();
    deliver();
    if (currency == Currency::Gem)
        core.Create<IncreaseGem>(-price);
    else
        core.Create<IncreaseCredit>(-price);
}

} // namespace

Task<Done, Refusal> Spend(Currency currency, int price, OnDone deliver, Statistics statisticsToWrite)
{
    if (core.Is<ServerSpendInProgress>())
        co_return Refusal::Busy;
    core.Set<ServerSpendInProgress>();
    // Created after the `Busy` check, so that a refused call doesn't clear the flag of the payment
    // in progress. From here on, each `co_return` clears it.
    const auto endSpend = qScopeGuard([] { core.Set<ServerSpendInProgress>(false); });
    const LoadingHold hold;

    const auto updateLocalBalance = [](auto succeed, auto fail) { BackendStatisticService::GetPlayerStatistics(succeed, fail); };
    const auto updated = co_await Ask<Statistics, QString>(updateLocalBalance);
    if (!updated)
        co_return Refusal::ReadFailed;
    // Must come after the refresh, or the price would be subtracted from an old balance. With
    // 1,000 gems, a price of 700 leaves 300, a price of 1,000 leaves 0 and is allowed, and 1,200
    // gives -200 and is refused.
    const auto remainingBalance = BalanceOf(currency) - price;
    if (remainingBalance < 0)
        co_return Refusal::TooLittle;
    // The back end receives the new total, not the difference. This overwrites a value that the
    // caller passed under the same key.
    statisticsToWrite[currency == Currency::Gem ? "Gem" : "Credit"] = remainingBalance;

    const auto written = co_await Ask<Done, QString>([&](auto succeed, auto fail) {
        // Deliver in this callback, not after `co_await`: the payment and the delivery must happen in the same frame, but this routine may
        // only resume in the next one.
        const auto deliverBeforeNextFrame = [=] {
            // Uses copies of the captured values, because this callback can run after the
            // surrounding lambda has returned.
            DeliverAndCharge(currency, price, deliver);
            succeed();
        };
        BackendStatisticService::SendStatistic(statisticsToWrite, deliverBeforeNextFrame, fail);
    });
    if (!written)
        co_return Refusal::WriteFailed;
    co_return Done{};
}

void SayWhy(Currency currency, Refusal refusal)
{
    constexpr int seconds = 4;
    switch (refusal) {
    case Refusal::Busy:
        return;
    case Refusal::ReadFailed:
        return Say(readFailed, {.Seconds = seconds});
    case Refusal::TooLittle:
        return Say(currency == Currency::Gem ? tooFewGems : tooFewCoins, {.Seconds = seconds});
    case Refusal::WriteFailed:
        return Say(writeFailed, {.Seconds = seconds});
    }
}

Routine SpendOrSayWhy(Currency currency, int price, OnDone deliver)
{
    const auto paid = co_await Spend(currency, price, deliver);
    if (!paid)
        SayWhy(currency, paid.Error);
}

void SpendCoins(int price, OnDone deliver)
{
    // Nothing waits for the detached payment, so the caller learns of success only through
    // `deliver`.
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
