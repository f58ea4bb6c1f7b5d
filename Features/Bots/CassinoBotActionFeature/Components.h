#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

/// A move that the computer considers in Cassino. It may be against the rules (see `WrongCassinoAction`).
struct CassinoBotAction : BotMove {
    using Kind = Game<>;
};

/// Marks a move that isn't allowed, because it captures only a part of a build.
struct WrongCassinoAction {
    using Kind = Game<>;
};

/// The value to the computer of capturing one more spade.
struct SpadeValue {
    using Kind = Core<Unique>;
    int value = 0;
};
