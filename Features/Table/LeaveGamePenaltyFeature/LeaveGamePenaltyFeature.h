#pragma once

#include "Features/Contexts.h"

/// Stores how many running matches the player has left today.
struct LeaveGamePenaltyFeature : Feature {
    LeaveGamePenaltyFeature();
};
