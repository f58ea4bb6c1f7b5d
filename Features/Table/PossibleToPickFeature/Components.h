#pragma once

#include "Features/Contexts.h"

/// The card dropped last can take table cards or, in Cassino, join a build. Stays until the next drop.
struct PossibleToPick {
    using Kind = Game<Unique, AnyEvent>;
};
