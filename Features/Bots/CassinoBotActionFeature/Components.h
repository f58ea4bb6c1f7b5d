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

/// How much a captured spade raises the computer's rating of a move.
struct SpadeValue {
    using Kind = Core<Unique>;
    int value = 0;
};
