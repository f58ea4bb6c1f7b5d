#pragma once

#include "Features/Contexts.h"

/// The player has earned this achievement.
struct GrantAchievment {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int index = 0;
};
