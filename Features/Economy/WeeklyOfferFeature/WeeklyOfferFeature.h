#pragma once

#include "Features/Economy/WeeklyOfferFeature/Components.h"

/// Announces the items of this week and counts down to its end.
struct WeeklyOfferFeature : Feature {
    WeeklyOfferFeature();
};

/// The entity of this item in its catalogue, if there is one.
CoreEntity OfferedItem(offerType type, int id);
