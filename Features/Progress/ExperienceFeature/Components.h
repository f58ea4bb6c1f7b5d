#pragma once

#include "Features/Contexts.h"

/// The player's level.
struct Level {
    using Kind = Core<>;
    int value = 0;
};

/// All points of experience. `XpBar` and `Level` follow from it, on the same entity.
struct Xp {
    using Kind = Core<Unique>;
    int value = 0;
};

/// The points inside the current level.
struct XpBar {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
