#pragma once

#include "Features/Contexts.h"

/// The player's rating of this week.
struct WeeklyMMR {
    using Kind = Core<Unique>;
    int value = 0;
};

/// On the `WeeklyMMR` entity: the rating with which the current game was started.
struct WeeklyMMrBeforeGameStart {
    using Kind = Core<>;
    int value = 0;
};

/// Asks that the weekly rating change by so much.
struct WeeklyMMRUpdater {
    using Kind = Core<>;
    int value = 0;
};
