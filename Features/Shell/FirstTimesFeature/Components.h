#pragma once

#include "Features/Contexts.h"

/// How far the player has come in the introduction.
struct FirstTimeStep {
    using Kind = Core<Unique, AnyEvent>;
    static constexpr auto Key = "FirstTimeStep";
    static constexpr int Done = 5;
    int step = 0;
};
