#pragma once

#include "Features/Contexts.h"

/// Says of each dropped card whether it can take anything.
struct PossibleToPickFeature : Feature {
    PossibleToPickFeature();
};
