#include "Features/Economy/ShopFeature/ServerBalance.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/KnownBalances.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"

struct ServerSpendInProgress {
    using Kind = Core<Unique>;
};

namespace {

const Words readFailed{"دریافت اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
    "There was a problem getting the information, please try again!", "حدثت مشكلة في الحصول على المعلومات ، يرجى المحاولة مرة أخرى!"};
const Words writeFailed{"ارسال اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
    "There was a problem sending information, please try again!", "كانت هناك مشكلة في إرسال المعلومات ، يرجى المحاولة مرة أخرى!"};
const Words tooFewGems{"به اندازه کافی الماس نداری، برای خرید به فروشگاه سر بزن", "You don't have enough gems, go to the store to buy them",
    "ليس لديك ما يكفي من الماس ، اذهب إلى المتجر لشرائه"};
const Words tooFewCoins{"به اندازه کافی سکه نداری، برای خرید به فروشگاه سر بزن",
    "You don't have enough coins, visit the shop to purchase more", "ليس لديك ما يكفي من العملات المعدنية، قم بزيارة المتجر لشراء المزيد"};

const Words& WordsFor(ServerBalance::Refusal refusal, bool isGem)
{
    using enum ServerBalance::Refusal;
    if (refusal == TooLittle)
        return isGem ? tooFewGems : tooFewCoins;
    return refusal == ReadFailed ? readFailed : writeFailed;
}

} // namespace

Routine ServerBalance::Withdraw(
    Currency currency, int price, QHash<QString, int> alsoChange, std::function<void(int)> result, std::function<void(Refusal)> error)
{
    const auto isGem = currency == Currency::Gem;
    const QString name = isGem ? "Gem" : "Credit";

    // An upload may be confirmed while the answer is on its way.
    const auto knownBefore = KnownBalances::Of(name);
    const auto read = co_await Ask<BackendStatisticService::Statistics, QString>(
        [&](auto succeed, auto fail) { BackendStatisticService::GetPlayerStatistics({name}, succeed, fail); });
    if (!read || !read->contains(name))
        co_return error(Refusal::ReadFailed);
    // A balance that the device knows may be from before its latest spending, such as a table's fee.
    const auto isKnown = (knownBefore + KnownBalances::Of(name)).contains(read->value(name));
    const auto onDevice = isGem ? core.Get<Gem>().Value : core.Get<Credit>().Value;
    if (read->value(name) < price || (isKnown && onDevice < price))
        co_return error(Refusal::TooLittle);

    alsoChange[name] = read->value(name) - price;
    if (isKnown)
        KnownBalances::Note(alsoChange);
    if (!co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendStatisticService::SendStatistic(alsoChange, succeed, fail); })) {
        // Only the answer may have been lost. The device's balance then takes the payment back.
        core.Create<SendPlayfabStatistics>();
        co_return error(Refusal::WriteFailed);
    }
    result(read->value(name));
}

Routine ServerBalance::Spend(Currency currency, int price, std::function<void()> approvedAction, QHash<QString, int> alsoChange)
{
    if (IsSpending())
        co_return;
    core.Set<ServerSpendInProgress>();
    const LoadingHold hold;
    const auto isGem = currency == Currency::Gem;
    const auto paid
        = co_await Ask<int, Refusal>([&](auto succeed, auto fail) { Withdraw(currency, price, alsoChange, succeed, fail).Detach(); });
    core.Set<ServerSpendInProgress>(false);
    if (!paid)
        co_return Say(WordsFor(paid.Error, isGem), 4);
    approvedAction();
    isGem ? core.Create<IncreaseGem>(-price) : core.Create<IncreaseCredit>(-price);
}

bool ServerBalance::IsSpending()
{
    return core.Is<ServerSpendInProgress>();
}

bool ServerBalance::IsReachable()
{
    return core.Is<InternetAvailable>() && core.Holder<Backend>().Has<BackendId>();
}

void ServerBalance::SayInternetIsDown()
{
    Say({"اینترنت قطع و یا ضعیف است، لطفا بازی را دوباره باز کنید", "The internet is down or weak, please open the game again.",
            "الإنترنت معطل أو ضعيف ، يرجى فتح اللعبة مرة أخرى."},
        4);
}
