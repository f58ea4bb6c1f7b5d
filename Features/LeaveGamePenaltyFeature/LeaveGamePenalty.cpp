/*
 * Keeps the number of matches left, stored with the current day of the month, and decides whether
 * leaving now counts.
 */
#include "Features/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

#include "Features/GameModesFeature/GameModes.h"
#include "Features/LeaveGamePenaltyFeature/Components.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/PlayfabTimeFeature/PlayfabTimeService.h"

static void SetLeaves(int leaves)
{
    core.Replace<LeftTheGameToday>(leaves, PlayfabTimeService::GetCurrentTime().date().day());
}

bool LeaveGamePenalty::Counts()
{
    const auto mode = GameModes::CurrentMode();
    // An unknown mode never counts, nor do the main menu, offline matches and both kinds of friend
    // match.
    return mode && !core.Is<OnMainMenu>() && mode != GameMode::OfflineMatch && mode != GameMode::FriendsQuickMatch
        && mode != GameMode::FriendsStandardMatch;
}

void LeaveGamePenalty::AddLeave()
{
    const auto* today = core.Find<LeftTheGameToday>();
    // A missing record is taken as 0, so the first leave gives 1.
    SetLeaves((today ? today->Tries : 0) + 1);
}

void LeaveGamePenalty::Clear()
{
    SetLeaves(0);
}
