#pragma once

#include "Features/Contexts.h"

/// The player's level.
struct Level {
    using Kind = Core<>;
    int value = 0;
};
