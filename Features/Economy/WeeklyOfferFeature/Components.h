#pragma once

#include "Features/Contexts.h"

/// On an item that is on offer this week.
struct WeeklyOffer {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    /// The position among this week's offers, starting at 1.
    int PostionId = 0;
};
