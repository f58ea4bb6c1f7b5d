#pragma once

#include "Features/Contexts.h"

/// Asks that the whole game be torn down.
struct ResetGame {
    using Kind = Game<DestroyedAfterFrame>;
};

/// Asks that the table be cleared.
struct ResetTable {
    using Kind = Game<DestroyedAfterFrame>;
};

/// Asks for `ResetGame` in the next frame.
struct ResetOnNextFrame {
    using Kind = Core<Unique>;
};
