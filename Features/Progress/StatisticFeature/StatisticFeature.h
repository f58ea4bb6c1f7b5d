#pragma once

#include "Features/Contexts.h"

/// Keeps the player's counters.
struct StatisticFeature : Feature {
    StatisticFeature();
};

/// Cards won at any table, and loot boxes. Sweeps are counted where they are found.
struct MiscStatisticsFeature : Feature {
    MiscStatisticsFeature();
};

/// Games, wins and records, offline and online. Games among friends don't count.
struct MainStatisticsFeature : Feature {
    MainStatisticsFeature();
};
