#pragma once

#include "Features/Contexts.h"

/// Learns who the administrators are, and whether the player keeps order in the room.
struct ModeratorFeature : Feature {
    ModeratorFeature();
};
