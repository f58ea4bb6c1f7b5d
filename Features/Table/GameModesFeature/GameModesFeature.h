#pragma once

#include "Features/Contexts.h"

/// Loads the selected game, the player's progress at each table and the list of disabled modes. Also selects the current table:
///
/// - the default table when the application starts, and after matches with friends
/// - the offline table for offline matches
struct GameModesFeature : Feature {
    GameModesFeature();
};

struct TablesWinsMiniFeature : Feature {
    TablesWinsMiniFeature();
};
