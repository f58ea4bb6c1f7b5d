/*
 * Decides which parts of the interface the current `BazarMode` hides, and tells QML through
 * `changed`. The views evaluate the mode once in `Start`, in case it has already arrived, and
 * again when it is added. `BazarView` and the overlay share one table of hidden features, but only
 * `BazarView` requires the market to be Bazaar.
 */
#include "Features/Economy/BazarFeature/BazarView.h"

#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/StatisticFeature/Components.h"

/// Returns whether the back end has turned off the interface restrictions of `BazarMode` for this account. `BazarMode` can still hide
/// catalogue items.
static bool HasLeftReducedMode()
{
    return Preferences::Has(PrefsKeys::SwitchFromBazarKey);
}

// The modes aren't simple levels here: `ChatRoomMode` shows the chat room but hides online play,
// although it follows `OnlineMode` in the enum. `NeverShow` leaves the switch and counts as hidden
// in every mode.
static bool IsHiddenInStoreBuild(BazarModes mode, BazarView::BazarValue feature)
{
    using enum BazarModes;
    switch (feature) {
    case BazarView::BazarValue::Online:
        return mode != OnlineMode && mode != ShowAllMode;
    case BazarView::BazarValue::Avatar:
        return mode != ShowAllMode;
    case BazarView::BazarValue::ChatRoom:
        return mode == OfflineMode || mode == SafeMode;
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
    const auto isBazaar = GameController::instance().CurrentMarket == GameController::Markets::Bazaar;
    if (mode && isBazaar && !HasLeftReducedMode() && IsHiddenInStoreBuild(mode->Mode, Value))
        IsRestricted = true;
    emit changed();
}

static bool HasWonEnoughOnline()
{
    const auto* threshold = core.Find<WinNumToBreakBazarMode>();
    // The comparison is strict: with a threshold of 10, the tenth win isn't enough but the
    // eleventh is. Without a threshold, no number of wins removes the overlay.
    return threshold && threshold->value < ValueOf<OnlineGameWon>(core.Holder<Statistic>());
}

void BazarNotAvailableMono::Start()
{
    Listen<Added<BazarMode>, Added<WinNumToBreakBazarMode>>(core, [this] { UpdateCover(); });
    UpdateCover();
}

void BazarNotAvailableMono::UpdateCover()
{
    const auto* mode = core.Find<BazarMode>();
    // Unlike `IsRestricted`, this is computed afresh each time, so the overlay can disappear again
    // when a new mode or threshold arrives.
    Covers = mode && IsHiddenInStoreBuild(mode->Mode, BazarView::BazarValue::Online) && !HasLeftReducedMode() && !HasWonEnoughOnline();
    emit changed();
}

void BazarNotAvailableMono::OnClicked()
{
    Say({"به زودی.", "Coming soon.", "قريباً."}, {.Seconds = 5});
}

void BazarChatFakeCheckView::Start()
{
    Listen<Added<BazarMode>>(core, [this] { emit changed(); });
    emit changed();
}

void BazarChatFakeCheckView::ClickOnCheck()
{
    IsChecked = true;
    emit changed();
}
