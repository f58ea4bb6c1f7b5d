#pragma once

#include "Features/Contexts.h"

/// Marks the entity of the player's counters.
struct MiscStatistic {
    using Kind = Core<Unique>;
};

// On the `MiscStatistic` entity: how often the player has swept the table, and taken a Jack with a Jack.

struct MiscStatisticSoors {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticSarbazSoors {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};

/// Marks the entity of the player's results.
struct Statistic {
    using Kind = Core<Unique>;
};

/// On the `Statistic` entity.
struct OnlineGameWon {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// On the `Statistic` entity too.
struct OnlineGamePlayed {
    using Kind = Core<AnyEvent>;
    int value = 0;
};
struct OfflineGamePlayed {
    using Kind = Core<AnyEvent>;
    int value = 0;
};
struct OfflineGameWon {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// The other counters on the `MiscStatistic` entity.
struct MiscStatisticAcesWon {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticJacksWon {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfTotalWonClubsCard {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticTenOfDiamondWon {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticTwoOfClubsWon {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfDailyRewardsObtained {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfDailyVideosWatched {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfOpenedLootBoxes {
    using Kind = Core<AnyEvent>;
    int NumberOfTimes = 0;
};
