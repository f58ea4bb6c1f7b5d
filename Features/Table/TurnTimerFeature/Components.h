#pragma once

#include "Features/Contexts.h"

/// How long the current turn lasts, in seconds.
struct CurrentGameModeTurnTimer {
    using Kind = Game<Unique, AnyEvent>;
    float value = 0;
};

// Each beside the countdown of its seat.

struct Player1TurnTimer {
    using Kind = Game<Unique>;
};
struct Player2TurnTimer {
    using Kind = Game<Unique>;
};

/// The local player's time has run out.
struct TurnTimeOver {
    using Kind = Game<Unique, AnyEvent>;
};
