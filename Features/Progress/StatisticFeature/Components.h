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
