#pragma once

#include "Features/Contexts.h"

/// Knows which game is played at which table, and how far the player has come at each.
struct GameModesFeature : Feature {
    GameModesFeature();
};

/// Counts the player's wins at each table.
struct TablesWinsMiniFeature : Feature {
    TablesWinsMiniFeature();
};
