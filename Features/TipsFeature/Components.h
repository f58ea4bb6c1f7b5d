#pragma once

#include "Features/Contexts.h"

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
