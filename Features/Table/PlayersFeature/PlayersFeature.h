#pragma once

#include "Features/Contexts.h"

/// Seats the two players.
struct PlayersFeature : Feature {
    PlayersFeature();
};
