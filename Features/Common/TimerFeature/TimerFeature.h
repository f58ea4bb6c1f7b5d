#pragma once

#include "Features/Contexts.h"

/// Advances all timers by the length of each frame.
struct TimerFeature : Feature {
    TimerFeature();
};
