#pragma once

#include "Features/Contexts.h"

#include <vector>

/// A move that Cassino's computer player weighs.
struct CassinoBotAction {
    using Kind = Game<>;
    GameEntity DropCard;
    std::vector<GameEntity> CollectedCardsList;
    std::vector<GameEntity> RemainOnTableCardsList;
};

/// The move breaks a rule.
struct WrongCassinoAction {
    using Kind = Game<>;
};
