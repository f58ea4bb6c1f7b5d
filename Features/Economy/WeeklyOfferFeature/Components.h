#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The offers of many weeks: entries of week, kind and id joined by "-", the entries by "|".
struct WeeklyOfferMessage {
    using Kind = Core<Unique>;
    QString Value;
};

/// On an item: it is on offer this week.
struct WeeklyOffer {
    using Kind = Core<AnyEvent>;
    /// Among this week's entries, from 1.
    int PostionId = 0;
};
