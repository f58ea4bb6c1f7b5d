#pragma once

#include "Features/Contexts.h"

/// The player's Plus membership is active.
struct PlusAccount {
    using Kind = Core<Unique, AnyEvent>;
};
