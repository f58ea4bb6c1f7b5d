#pragma once

#include "Features/Contexts.h"

/// In matches against the computer: marks the hand cards that may be dropped in the current turn.
struct PossibleToDropFeature : Feature {
    PossibleToDropFeature();
};
