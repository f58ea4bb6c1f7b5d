#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Persian tips for players, separated by "_".
struct Tips {
    using Kind = Core<Unique>;
    QString Value;
};

/// Warns the player to choose a table before searching for an opponent.
struct ChoseRoomFirstWarning {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

// Warnings about the player's moves at the table

struct ItsNotYourTurnWarning {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};
struct DropACardBeforeChosingTableCardsWarning {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};

/// Created when the player earns points in a match against the computer.
struct GamePointsReceived {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
    int PointsValue = 0;
};
