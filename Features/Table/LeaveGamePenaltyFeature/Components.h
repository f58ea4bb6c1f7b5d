#pragma once

#include "Features/Contexts.h"

/// The number of matches that the player abandoned on a single day. `LeaveGamePenalty::LeavesToday` returns 0 if that day is over.
struct LeftTheGameToday {
    using Kind = Core<Unique>;
    int Tries = 0;
    /// The day as a number, such as 20260307.
    int DayOfWeek = 0;
};
