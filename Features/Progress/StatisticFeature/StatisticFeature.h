#pragma once

#include "Features/Contexts.h"

struct StatisticFeature : Feature {
    StatisticFeature();
};

/// Counts the loot boxes that the player opens, and certain cards that they win, such as Jacks, in any kind of match. Sweeps are counted
/// in `SoorsFeature` and `ChallengeProgress`.
struct MiscStatisticsFeature : Feature {
    MiscStatisticsFeature();
};

/// Counts online and offline games and wins, and stores the player's best results. Games against friends don't count.
struct MainStatisticsFeature : Feature {
    MainStatisticsFeature();
};
