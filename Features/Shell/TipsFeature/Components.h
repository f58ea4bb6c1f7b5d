#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The Persian hints for players, joined by "_".
struct Tips {
    using Kind = Core<Unique>;
    QString Value;
};

/// The player must choose a table before a match can be searched for.
struct ChoseRoomFirstWarning {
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
