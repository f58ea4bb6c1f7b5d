#pragma once

#include "Features/Contexts.h"

// A sweep, called "soor" in the code, is a capture that leaves the table empty. Not every such capture counts. For example, a Jack only
// makes a sweep if it captures a single Jack.

struct MadeNormalSoor {
    using Kind = Game<AnyEvent>;
    int PlayerId = 0;
};

/// Reports a sweep in which a Jack captured a single Jack. In Cassino, this is a `MadeNormalSoor` instead.
struct MadeJackSoor {
    using Kind = Game<AnyEvent>;
    int PlayerId = 0;
};

/// Marks the seven of diamonds in Ridad if it can make a sweep. For that, the cards that it captures must add up to at most 10.
struct D7Soor {
    using Kind = Game<>;
};
