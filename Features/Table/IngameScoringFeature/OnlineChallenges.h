#pragma once

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"

/// For what both tables ask of a player. Offline games have no such challenge.
inline void RequestOnlineChallenge(DailyChallengeMode inQuickMatch, DailyChallengeMode inTurbo)
{
    if (GameModes::CurrentMode() == GameMode::OnlineQuickMatch)
        core.Create<RequestChallenge>(inQuickMatch);
    else if (GameModes::CurrentMode() == GameMode::OnlineTurbo)
        core.Create<RequestChallenge>(inTurbo);
}
