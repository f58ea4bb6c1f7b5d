#pragma once

#include "Features/Contexts.h"

/// How far the player has come in the introduction.
struct FirstTimeStep {
    using Kind = Core<Unique, AnyEvent>;
    int step = 0;
};
