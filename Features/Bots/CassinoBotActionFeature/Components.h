#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

/// A move that Cassino's computer player weighs.
struct CassinoBotAction : BotMove {
    using Kind = Game<>;
};

/// The move breaks a rule: it takes a part of a build.
struct WrongCassinoAction {
    using Kind = Game<>;
};

/// What one more spade is worth to the computer.
struct SpadeValue {
    using Kind = Core<Unique>;
    int value = 0;
};
