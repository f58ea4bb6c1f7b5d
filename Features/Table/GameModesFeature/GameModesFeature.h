#pragma once

#include "Features/Contexts.h"

/// Loads the selected game and the player's progress at each table, and selects the default table.
struct GameModesFeature : Feature {
    GameModesFeature();
};

struct TablesWinsMiniFeature : Feature {
    TablesWinsMiniFeature();
};
