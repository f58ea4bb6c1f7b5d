#pragma once

#include "Features/Contexts.h"

/// Asks for a fresh tip in the open windows that show one.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

// Warnings at the table.

struct ItsNotYourTurnWarning {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};
struct DropACardBeforeChosingTableCardsWarning {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};

/// A capture has earned the local player points.
struct GamePointsReceived {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
    int PointsValue = 0;
};
