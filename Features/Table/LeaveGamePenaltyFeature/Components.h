#pragma once

#include "Features/Contexts.h"

/// The number of unfinished matches that the player has abandoned today.
struct LeftTheGameToday {
    using Kind = Core<Unique>;
    int Tries = 0;
    /// The date as a number, such as 20260307.
    int DayOfWeek = 0;
};
