#pragma once

#include "Features/Contexts.h"

/// The number of a seat, 1 or 2. The entity of the seat also has `Player1` or `Player2`.
struct Player {
    using Kind = Game<EntityEvent>;
    int PlayerId = 0;
};
struct Player1 {
    using Kind = Game<Unique>;
};
struct Player2 {
    using Kind = Game<Unique>;
};

enum class BotMode { Normal };

/// Marks a seat that is controlled by the computer.
struct Bot {
    using Kind = Game<>;
    BotMode Mode = BotMode::Normal;
};
