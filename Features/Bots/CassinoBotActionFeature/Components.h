#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

/// A move that the computer considers in Cassino. It may be against the rules (see `WrongCassinoAction`).
struct CassinoBotAction : BotMove {
    using Kind = Game<>;
};

/// Marks an illegal move that captures only part of a build.
struct WrongCassinoAction {
    using Kind = Game<>;
};

/// The value of one more spade for the computer.
struct SpadeValue {
    using Kind = Core<Unique>;
    int value = 0;
};
