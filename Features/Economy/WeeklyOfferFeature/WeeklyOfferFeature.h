#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"

#include <optional>

/// Announces the items of this week and counts down to its end.
struct WeeklyOfferFeature : Feature {
    WeeklyOfferFeature();
};

/// The catalogue of such an offer, if there is one.
std::optional<ItemKind> CatalogueOf(offerType type);
