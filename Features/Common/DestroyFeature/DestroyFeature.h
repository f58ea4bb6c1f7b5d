#pragma once

#include "Features/Contexts.h"

/// Destroys the entities that were flagged `Destroyed` in the previous frame.
struct DestroyFeature : Feature {
    DestroyFeature();
};
