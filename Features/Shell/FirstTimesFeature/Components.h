#pragma once

#include "Features/Contexts.h"

/// The step of the introduction that the player has reached.
struct FirstTimeStep {
    using Kind = Core<Unique, AnyEvent>;
    static constexpr auto Key = "FirstTimeStep";
    static constexpr int Done = 5;
    int step = 0;
};
