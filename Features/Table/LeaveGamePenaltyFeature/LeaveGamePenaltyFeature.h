#pragma once

#include "Features/Contexts.h"

/// Keeps how often the player has left a running game today.
struct LeaveGamePenaltyFeature : Feature {
    LeaveGamePenaltyFeature();
};
