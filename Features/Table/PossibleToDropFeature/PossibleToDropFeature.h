#pragma once

#include "Features/Contexts.h"

/// Marks the cards that may be dropped in the current turn. Only runs in matches against the computer.
struct PossibleToDropFeature : Feature {
    PossibleToDropFeature();
};
