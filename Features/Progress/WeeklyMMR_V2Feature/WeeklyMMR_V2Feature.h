#pragma once

#include "Features/Contexts.h"

/// Moves the rating of the week, uses the bonuses up, and pays the reward of last week's place.
struct WeeklyMMR_V2Feature : Feature {
    WeeklyMMR_V2Feature();
};
