#pragma once

#include "Features/Contexts.h"

/// Adds coins to the balance, or takes them away.
struct IncreaseCredit {
    using Kind = Core<AnyEvent>;
    int value = 0;
};
