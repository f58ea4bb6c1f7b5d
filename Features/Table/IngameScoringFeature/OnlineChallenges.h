#pragma once

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"

/// Reports that the player has met the condition of one of two daily challenges, depending on the mode of the match. Does nothing except
/// in online Quick and Turbo matches.
inline void RequestOnlineChallenge(DailyChallengeMode inQuickMatch, DailyChallengeMode inTurbo)
{
    if (GameModes::CurrentMode() == GameMode::OnlineQuickMatch)
        core.Create<RequestChallenge>(inQuickMatch);
    else if (GameModes::CurrentMode() == GameMode::OnlineTurbo)
        core.Create<RequestChallenge>(inTurbo);
}
