#pragma once

#include "Features/Contexts.h"

/// Loads the selected game, the player's progress at each table and the list of disabled modes. Selects the default table at the start and
/// after matches with friends.
struct GameModesFeature : Feature {
    GameModesFeature();
};

struct TablesWinsMiniFeature : Feature {
    TablesWinsMiniFeature();
};
