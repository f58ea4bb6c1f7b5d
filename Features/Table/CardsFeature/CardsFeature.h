#pragma once

#include "Features/Contexts.h"

/// Makes a deck for every round, shuffles it and deals.
struct CardsFeature : Feature {
    CardsFeature();
};
