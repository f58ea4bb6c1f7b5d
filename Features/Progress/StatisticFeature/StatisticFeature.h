#pragma once

#include "Features/Contexts.h"

/// Keeps the player's counters.
struct StatisticFeature : Feature {
    StatisticFeature();
};
