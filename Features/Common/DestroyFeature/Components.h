#pragma once

#include "Features/Contexts.h"

/// Marks an entity for destruction. `DestroyFeature` destroys it at the start of the next frame.
struct Destroyed {
    using Kind = CoreAndGame<EntityEvent>;
};
