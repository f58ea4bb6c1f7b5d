#pragma once

#include "Features/Contexts.h"

/// The time limit of the current turn in seconds, without later extensions.
struct CurrentGameModeTurnTimer {
    using Kind = Game<Unique, AnyEvent>;
    float value = 0;
};

// These components mark the countdowns for the turns of seat 1 and seat 2.

struct Player1TurnTimer {
    using Kind = Game<Unique>;
};
struct Player2TurnTimer {
    using Kind = Game<Unique>;
};

/// Reports that the local player's time has run out.
struct TurnTimeOver {
    using Kind = Game<Unique, AnyEvent>;
};
