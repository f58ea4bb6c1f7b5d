#pragma once

#include "Features/Contexts.h"

/// The entity ends with this frame: everyone still sees it until then.
struct Destroyed {
    using Kind = CoreAndGame<EntityEvent>;
};
