/*
 * Keeps the displayed coins and gems in step with the balance components. A request such as
 * `IncreaseCredit` sets a flag, and the next balance change consumes it: with the flag the number
 * counts to the new balance, without it the number jumps there. The request must therefore arrive
 * before the balance that it causes. `CreditView` and `GemView` choose the components to listen to
 * in `Start`, and also react to a lack of funds.
 */
#include "Features/Economy/BalanceViews/BalanceView.h"

#include "Engine/Random.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"

template <class Request, class FlyingCoins>
void BalanceView::ListenToRequestsAndFlyCoins()
{
    Listen<Added<Request>>(core, [this](CoreEntity request) {
        _isChangeRequested = true;
        // The flag above is set for spending too, so that the number counts down, but coins fly
        // only for a gain.
        if (request.Get<Request>().value > 0 && !request.Is<DoNotShowAnimation>())
            FlyingCoins::instance().ShowCoins();
    });
}

template <class Balance>
void BalanceView::ListenToBalance()
{
    Listen<Added<Balance>>(core, [this] { OnBalance(core.Get<Balance>().Value); });
    // A balance that already exists triggers no event, so it is read here. Unless a request came
    // first, it appears without counting.
    if (core.Has<Balance>())
        OnBalance(core.Get<Balance>().Value);
}

void BalanceView::OnBalance(int balance)
{
    _target = qint64{balance} - _gainInClosedEnvelope;
    _counting.Stop();
    // Reading the flag also clears it, so one request accounts for one balance change.
    const auto isBackendsCorrection = !std::exchange(_isChangeRequested, false);
    if (isBackendsCorrection)
        ShowNumber(_target);
    else
        _counting = CountToTarget();
}

void BalanceView::ShowHiddenGain()
{
    _target += _gainInClosedEnvelope;
    _gainInClosedEnvelope = 0;
    _counting = CountToTarget();
}

/// Animates the displayed number to the target. The larger the difference, the larger the steps, so that big changes don't take long.
Routine BalanceView::CountToTarget()
{
    constexpr int steps = 50;
    // The step is fixed when counting starts. From 0 to 1030 it is 20: 51 full steps, then a last
    // one that `clamp` shortens to 10. A difference of 30 would give a step of 0 and never finish,
    // hence the minimum of 1.
    const auto step = std::max<qint64>(1, std::abs(_target - Shown) / steps);
    while (Shown != _target) {
        co_await NextFrame();
        if (!IsFrozen)
            ShowNumber(Shown + std::clamp(_target - Shown, -step, step));
    }
}

void BalanceView::ShowNumber(qint64 number)
{
    Shown = static_cast<int>(number);
    emit shownChanged();
}

void CreditView::Start()
{
    ListenToRequestsAndFlyCoins<IncreaseCredit, CreditCoinsParent>();
    ListenToBalance<Credit>();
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
    // This tests the component's own prize, not the sum above. With a prize of 0 and a refund of
    // 100, `Prize` is 100 and `IsRefund` is true.
    IsRefund = paid.Prize == 0;
    emit prizeChanged();
}

void GemView::Start()
{
    ListenToRequestsAndFlyCoins<IncreaseGem, GemCoinsParent>();
    ListenToBalance<Gem>();
    Listen<Added<NotEnoughGem>>(core, [] {
        Say({"به اندازه کافی الماس نداری! برای خرید به فروشگاه سر بزن", "You don't have enough gems! Visit the store to buy.",
                "ليس لديك ما يكفي من الماس! قم بزيارة المتجر للشراء."},
            {.Seconds = 4});
    });
}
