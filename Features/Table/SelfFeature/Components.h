#pragma once

#include "Features/Contexts.h"

/// The seat of the local player, 1 or 2.
struct Self {
    using Kind = Game<Unique>;
    int SelfId = 0;
};
