#pragma once

#include "Features/Contexts.h"

/// On the two entities of the seats: the number of the seat, 1 or 2.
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

/// The computer plays this seat.
struct Bot {
    using Kind = Game<>;
    BotMode Mode = BotMode::Normal;
};
