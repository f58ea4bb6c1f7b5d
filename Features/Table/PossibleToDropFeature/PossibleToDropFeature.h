#pragma once

#include "Features/Contexts.h"

/// Marks the cards that the seat in turn may drop.
struct PossibleToDropFeature : Feature {
    PossibleToDropFeature();
};
