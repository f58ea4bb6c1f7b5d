#pragma once

#include "Features/Contexts.h"

/// Adds gems to the balance, or takes them away.
struct IncreaseGem {
    using Kind = Core<AnyEvent>;
    int value = 0;
};
