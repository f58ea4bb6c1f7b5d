#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

struct RidadBotAction : BotMove {
    using Kind = Game<>;
};

/// A copy of a move with the ranks of the cards instead of their entities, for debugging.
struct DebugerRidadBotAction {
    using Kind = Game<>;
    int DropCard = 0;
    std::vector<int> CollectedCardsList;
    std::vector<int> RemainOnTableCardsList;
};
