#include "Features/Economy/BalanceViews/BalanceView.h"

#include "Engine/Random.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"

/// Counts up or down after a request, but shows a correction by the back end at once.
template <class Balance, class Request, class Coins>
void BalanceView::Follow()
{
    const auto follow = [this] {
        _goal = qint64{core.Get<Balance>().Value} - _concealed;
        _count.Stop();
        if (std::exchange(_isRequested, false))
            _count = Count();
        else
            Show(_goal);
    };
    Listen<Added<Request>>(core, [this](CoreEntity request) {
        _isRequested = true;
        if (request.Get<Request>().value > 0 && !request.Is<DoNotShowAnimation>())
            Coins::instance().ShowCoins();
    });
    Listen<Added<Balance>>(core, follow);
    if (core.Has<Balance>())
        follow();
}

void BalanceView::ShowHiddenGain()
{
    _goal += std::exchange(_concealed, 0);
    _count = Count();
}

/// Counts to the goal in less than a hundred frames, however far it is.
Routine BalanceView::Count()
{
    const auto step = std::max<qint64>(1, std::abs(_goal - Shown) / 50);
    while (Shown != _goal) {
        co_await NextFrame();
        if (!IsFrozen)
            Show(Shown + std::clamp(_goal - Shown, -step, step));
    }
}

void BalanceView::Show(qint64 value)
{
    Shown = static_cast<int>(value);
    emit shownChanged();
}

void CreditView::Start()
{
    Follow<Credit, IncreaseCredit, CreditCoinsParent>();
    Listen<Added<NotEnoughCredit>>(core, [this] { OnNotEnoughCredit(); });
    Listen<Added<MatchPrize>, Removed<MatchPrize>>(core, [this] { ShowPrize(); });
}

void CreditView::OnNotEnoughCredit()
{
    SadImage = QString("qrc:/Assets/Shop/sad-purse-%1.svg").arg(Random::Int(0, 1));
    emit sadImageChanged();
    Windows::Open("not-enough-coins");
}

void CreditView::ShowPrize()
{
    const auto paid = core.Has<MatchPrize>() ? core.Get<MatchPrize>() : MatchPrize{};
    Prize = paid.Prize + paid.Extra + paid.Refund;
    Extra = paid.Extra;
    IsRefund = paid.Prize == 0;
    emit prizeChanged();
}

void GemView::Start()
{
    Follow<Gem, IncreaseGem, GemCoinsParent>();
    Listen<Added<NotEnoughGem>>(core, [] {
        Say({"به اندازه کافی الماس نداری! برای خرید به فروشگاه سر بزن", "You don't have enough gems! Visit the store to buy.",
                "ليس لديك ما يكفي من الماس! قم بزيارة المتجر للشراء."},
            {.Seconds = 4});
    });
}
