#pragma once

#include "Features/Contexts.h"

/// How often the player has left a running game today.
struct LeftTheGameToday {
    using Kind = Core<Unique>;
    int Tries = 0;
    /// The date as a number, such as 20260307.
    int DayOfWeek = 0;
};
