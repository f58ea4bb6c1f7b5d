#pragma once

#include "Features/Contexts.h"

/// On an item: it is on offer this week.
struct WeeklyOffer {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    /// Among this week's entries, from 1.
    int PostionId = 0;
};
