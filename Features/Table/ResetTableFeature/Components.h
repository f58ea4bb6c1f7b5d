#pragma once

#include "Features/Contexts.h"

/// Requests that the match be ended and its state removed.
struct ResetGame {
    using Kind = Game<DestroyedAfterFrame>;
};

struct ResetTable {
    using Kind = Game<DestroyedAfterFrame>;
};

/// Requests a `ResetGame`. No system creates this component at present.
struct ResetOnNextFrame {
    using Kind = Core<Unique>;
};
