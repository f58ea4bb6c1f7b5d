#pragma once

#include "Features/Contexts.h"

/// Keeps a record of the game in progress, for as long as it has no winner.
struct LeaveGameFeature : Feature {
    LeaveGameFeature();
};
