#include "Features/Economy/BazarFeature/BazarView.h"

#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/StatisticFeature/Components.h"

/// The back end has let this account out of the reduced mode.
static bool HasSwitched()
{
    return Preferences::Has(PrefsKeys::SwitchFromBazarKey);
}

static bool Restricts(BazarModes mode, BazarView::BazarValue value)
{
    switch (value) {
    case BazarView::BazarValue::Online:
        return mode != BazarModes::OnlineMode && mode != BazarModes::ShowAllMode;
    case BazarView::BazarValue::Avatar:
        return mode != BazarModes::ShowAllMode;
    case BazarView::BazarValue::ChatRoom:
        return mode < BazarModes::OnlineMode;
    case BazarView::BazarValue::NeverShow:
        break;
    }
    return true;
}

void BazarView::Start()
{
    Listen<Added<BazarMode>>(core, [this] { ApplyMode(); });
    ApplyMode();
}

void BazarView::ApplyMode()
{
    const auto* mode = core.Find<BazarMode>();
    IsRestricted |= mode && GameController::instance().CurrentMarket == GameController::Markets::Bazaar && !HasSwitched()
        && Restricts(mode->Mode, Value);
    emit changed();
}

void BazarNotAvailableMono::Start()
{
    Covers = GameController::instance().CurrentMarket != GameController::Markets::Google && !HasSwitched();
    Listen<Added<WinNumToBreakBazarMode>>(core, [this] { CountWins(); });
    CountWins();
}

void BazarNotAvailableMono::CountWins()
{
    const auto* threshold = core.Find<WinNumToBreakBazarMode>();
    const auto* wins = core.Holder<Statistic>().Find<OnlineGameWon>();
    if (threshold && wins && threshold->value < wins->value)
        Covers = false;
    emit changed();
}

void BazarNotAvailableMono::OnClicked()
{
    Say({"به زودی.", "Coming soon.", "قريباً."}, 5);
}
