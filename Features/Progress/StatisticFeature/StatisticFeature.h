#pragma once

#include "Features/Contexts.h"

struct StatisticFeature : Feature {
    StatisticFeature();
};

/// Counts the opened loot boxes, and the cards that the player wins at any table, such as Jacks. Sweeps are counted by the code that
/// detects them.
struct MiscStatisticsFeature : Feature {
    MiscStatisticsFeature();
};

/// Counts online and offline games and wins, and stores the player's best results. Games against friends don't count.
struct MainStatisticsFeature : Feature {
    MainStatisticsFeature();
};
