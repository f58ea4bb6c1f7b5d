#pragma once

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"

/// Reports a daily challenge that exists both for Quick and for Turbo matches. Other matches have no such challenge.
inline void RequestOnlineChallenge(DailyChallengeMode inQuickMatch, DailyChallengeMode inTurbo)
{
    if (GameModes::CurrentMode() == GameMode::OnlineQuickMatch)
        core.Create<RequestChallenge>(inQuickMatch);
    else if (GameModes::CurrentMode() == GameMode::OnlineTurbo)
        core.Create<RequestChallenge>(inTurbo);
}
