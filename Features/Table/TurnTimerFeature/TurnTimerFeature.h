#pragma once

#include "Features/Contexts.h"

/// Limits the time of a turn at every table but the offline one.
struct TurnTimerFeature : Feature {
    TurnTimerFeature();
};
