#pragma once

#include "Features/Contexts.h"

/// Counts every timer by the length of the frame.
struct TimerFeature : Feature {
    TimerFeature();
};
