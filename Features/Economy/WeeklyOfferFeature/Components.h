#pragma once

#include "Features/Contexts.h"

/// On an item that is on offer this week.
struct WeeklyOffer {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    /// The position in this week's list, starting at 1. Items that can't be offered leave gaps.
    int PostionId = 0;
};
