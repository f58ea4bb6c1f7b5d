#pragma once

#include "Features/Contexts.h"

/// Counts what the seats win and what it is worth.
struct IngameScoringFeature : Feature {
    IngameScoringFeature();
};
