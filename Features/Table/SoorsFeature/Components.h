#pragma once

#include "Features/Contexts.h"

// A sweep, a "soor", is a capture that leaves the table empty.

struct MadeNormalSoor {
    using Kind = Game<AnyEvent>;
    int PlayerId = 0;
};

/// A Jack has taken a lone Jack.
struct MadeJackSoor {
    using Kind = Game<AnyEvent>;
    int PlayerId = 0;
};

/// On Ridad's dropped seven of diamonds: the cards that it clears are few enough for a sweep.
struct D7Soor {
    using Kind = Game<>;
};
