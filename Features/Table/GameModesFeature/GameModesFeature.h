#pragma once

#include "Features/Contexts.h"

/// Stores the selected game, the selected table and the player's progress at each table.
struct GameModesFeature : Feature {
    GameModesFeature();
};

struct TablesWinsMiniFeature : Feature {
    TablesWinsMiniFeature();
};
