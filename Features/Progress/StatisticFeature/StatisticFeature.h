#pragma once

#include "Features/Contexts.h"

struct StatisticFeature : Feature {
    StatisticFeature();
};

/// Counts the cards that the player wins at any table, and the opened loot boxes. Sweeps are counted by the code that detects them.
struct MiscStatisticsFeature : Feature {
    MiscStatisticsFeature();
};

/// Counts games, wins and records, offline and online. Games against friends don't count.
struct MainStatisticsFeature : Feature {
    MainStatisticsFeature();
};
