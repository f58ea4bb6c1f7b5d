#pragma once

#include "Features/Contexts.h"

/// Updates and stores the player's statistics.
struct StatisticFeature : Feature {
    StatisticFeature();
};

/// Counts the cards won at any table, and the opened loot boxes. Sweeps are counted by the code that detects them.
struct MiscStatisticsFeature : Feature {
    MiscStatisticsFeature();
};

/// Counts games, wins and records, offline and online. Games against friends don't count.
struct MainStatisticsFeature : Feature {
    MainStatisticsFeature();
};
