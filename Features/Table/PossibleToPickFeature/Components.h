#pragma once

#include "Features/Contexts.h"

/// Exists if the last dropped card can capture table cards or, in Cassino, join a build. Stays until the next drop.
struct PossibleToPick {
    using Kind = Game<Unique, AnyEvent>;
};
