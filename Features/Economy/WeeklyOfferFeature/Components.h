#pragma once

#include "Features/Contexts.h"

/// Marks an item as one of this week's offers.
struct WeeklyOffer {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    /// The position in this week's list, starting at 1. Items that can't be offered leave gaps.
    int PostionId = 0;
};
