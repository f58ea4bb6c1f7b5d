#pragma once

#include "Features/Contexts.h"

/// Marks an entity for destruction. The entity exists until the next frame, so that systems and listeners can still react to it.
struct Destroyed {
    using Kind = CoreAndGame<EntityEvent>;
};
