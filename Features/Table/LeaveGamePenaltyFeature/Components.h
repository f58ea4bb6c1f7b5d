#pragma once

#include "Features/Contexts.h"

/// The number of matches that the player has abandoned on the day stored in `DayOfWeek`. Ignored after that day. Reset to 0 when the
/// player removes the penalty with a gem or a video ad.
struct LeftTheGameToday {
    using Kind = Core<Unique>;
    int Tries = 0;
    /// The date as a number, such as 20260307. Older versions stored only the day of the month.
    int DayOfWeek = 0;
};
