#pragma once

#include "Features/Contexts.h"

/// Exists if the last dropped card can capture table cards or, in Cassino, join a build. It is updated with the next drop.
struct PossibleToPick {
    using Kind = Game<Unique, AnyEvent>;
};
