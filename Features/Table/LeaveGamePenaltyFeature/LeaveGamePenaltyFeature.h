#pragma once

#include "Features/Contexts.h"

/// Stores how many matches the player has abandoned today.
struct LeaveGamePenaltyFeature : Feature {
    LeaveGamePenaltyFeature();
};
