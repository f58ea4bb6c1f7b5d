#pragma once

#include "Features/Contexts.h"

/// The number of the current round. A match consists of rounds, and each round uses a new deck.
struct CurrentRound {
    using Kind = Game<Unique, AnyEvent>;
    int Value = 0;
};

/// The number of the current hand. A round consists of six hands, with four cards for each player.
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
/// Increases `CurrentRound`, except in matches on the room server, which counts the rounds itself. To start the next round, create
/// `StartNextRound` instead.
struct StartNewRound {
    using Kind = Game<AnyEvent>;
};
/// Closes the score screen, and starts the next round unless the room server does so.
struct StartNextRound {
    using Kind = Game<DestroyedAfterFrame>;
};
