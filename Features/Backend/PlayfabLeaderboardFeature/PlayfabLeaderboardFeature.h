#pragma once

#include "Features/Contexts.h"

/// Loads leaderboards, keeps the player's place in the season, and publishes what the player wears.
struct PlayfabLeaderboardFeature : Feature {
    PlayfabLeaderboardFeature();
};
