#pragma once

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"

/// Reports progress in the daily challenge for the current match. Does nothing unless the match is an online Quick or Turbo match.
inline void RequestOnlineChallenge(DailyChallengeMode inQuickMatch, DailyChallengeMode inTurbo)
{
    if (GameModes::CurrentMode() == GameMode::OnlineQuickMatch)
        core.Create<RequestChallenge>(inQuickMatch);
    else if (GameModes::CurrentMode() == GameMode::OnlineTurbo)
        core.Create<RequestChallenge>(inTurbo);
}
