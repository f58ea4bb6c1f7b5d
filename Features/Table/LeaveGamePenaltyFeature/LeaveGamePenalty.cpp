/*
 * Keeps the number of abandoned matches together with the day it belongs to, so a count from an
 * earlier day reads as 0 without being cleared. Changes go through `SetLeavesToday`, which stamps
 * the count with the current day and thereby causes `LeaveGamePenaltyFeature` to save it.
 */
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"

bool LeaveGamePenalty::Applies()
{
    return GameModes::IsInOnlineMatch() && GameModes::IsStrangersTable() && !core.Is<SafeToLeave>()
        && !BackButtonManager::instance().HasGivenUp();
}

static int DayNumberOf(const VlDateTime& date)
{
    // Puts the parts of the date side by side in decimal: 2025, 11 and 4 become 202511, then
    // 20251104.
    return (date.Year * 100 + date.Month) * 100 + date.Day;
}

int LeaveGamePenalty::LeavesToday()
{
    const auto* left = core.Find<LeftTheGameToday>();
    const auto today = VlDateTime::Now();
    // Older versions stored only the day of the month.
    const auto isFromToday = left && (left->DayOfWeek == DayNumberOf(today) || left->DayOfWeek == today.Day);
    return isFromToday ? left->Tries : 0;
}

void LeaveGamePenalty::SetLeavesToday(int leaves)
{
    core.Replace<LeftTheGameToday>(leaves, DayNumberOf(VlDateTime::Now()));
}

void LeaveGamePenalty::AddLeave()
{
    // `LeavesToday` gives 0 for an outdated record, so the first leave of a new day stores 1.
    SetLeavesToday(LeavesToday() + 1);
}

void LeaveGamePenalty::CountPausedGame()
{
    const auto countIfPaused = [] {
        // Tested only when the callback runs, and deleted before counting. If several calls wait
        // for the clock, such as one from the start and one from resuming, a pause still counts
        // once.
        if (!Preferences::Has(PausedKey))
            return;
        Preferences::Delete(PausedKey);
        AddLeave();
    };
    PlayfabTimeService::WhenClockIsSet(countIfPaused);
}

void LeaveGamePenalty::Clear()
{
    SetLeavesToday(0);
}
