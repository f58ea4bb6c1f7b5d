#pragma once

#include "Features/Contexts.h"

/// Reads how much of the game a store's build may show.
struct BazarFeature : Feature {
    BazarFeature();
};
