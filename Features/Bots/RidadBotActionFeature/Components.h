#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

/// A move that Ridad's computer player weighs.
struct RidadBotAction : BotMove {
    using Kind = Game<>;
};

/// The same in ranks, for whoever looks at it in debug mode.
struct DebugerRidadBotAction {
    using Kind = Game<>;
    int DropCard = 0;
    std::vector<int> CollectedCardsList;
    std::vector<int> RemainOnTableCardsList;
};
