#pragma once

#include "Features/Contexts.h"

/// Once a day a video pays for the days in a row on which the player has come.
struct DailyReward_ConsecutiveFeature : Feature {
    DailyReward_ConsecutiveFeature();
};
