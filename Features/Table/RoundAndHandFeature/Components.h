#pragma once

#include "Features/Contexts.h"

/// A game is played in rounds, one deck each.
struct CurrentRound {
    using Kind = Game<Unique, AnyEvent>;
    int Value = 0;
};

/// A round has six hands of four cards a seat.
struct CurrentRoundHand {
    using Kind = Game<Unique, AnyEvent>;
    int Value = 0;
};

struct OnNextRoundClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct StartNewHand {
    using Kind = Game<>;
};
/// A round starts, the first one too.
struct StartNewRound {
    using Kind = Game<AnyEvent>;
};
/// A round after the first starts.
struct StartNextRound {
    using Kind = Game<DestroyedAfterFrame>;
};
