#pragma once

#include "Features/Contexts.h"

/// The number of the local player's seat, 1 or 2.
struct Self {
    using Kind = Game<Unique>;
    int SelfId = 0;
};
