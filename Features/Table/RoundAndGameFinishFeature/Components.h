#pragma once

#include "Features/Contexts.h"

#include <QString>

struct RoundFinish {
    using Kind = Game<DestroyedAfterFrame>;
};

struct GameFinish {
    using Kind = Game<Unique, AnyEvent>;
};

/// On the seat that has won the game.
struct Winner {
    using Kind = Game<EntityEvent>;
};

// The score screen of the round, or of the whole game, is shown.

struct OnRoundFinishScoreScreen {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};
struct OnGameFinishScoreScreen {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

// The player shares the result.

struct OnSendScoreToChatRoomClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Data;
};
struct OnSendScoreToGlobalClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Data;
};
