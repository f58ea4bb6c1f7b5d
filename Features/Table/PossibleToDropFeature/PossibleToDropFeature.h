#pragma once

#include "Features/Contexts.h"

/// Marks the hand cards that may be dropped in the current turn.
struct PossibleToDropFeature : Feature {
    PossibleToDropFeature();
};
