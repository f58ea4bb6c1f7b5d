#pragma once

#include "Features/Contexts.h"

#include <QString>

struct RoundFinish {
    using Kind = Game<DestroyedAfterFrame>;
};

struct GameFinish {
    using Kind = Game<Unique, AnyEvent>;
};

/// Marks the seat that has won the match.
struct Winner {
    using Kind = Game<EntityEvent>;
};

// These components exist while the score screen of a round, or of the whole match, is shown.

struct OnRoundFinishScoreScreen {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};
struct OnGameFinishScoreScreen {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

// Requests to share the result of a match, in the chat room or with all players. `Data` is the message.

struct OnSendScoreToChatRoomClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Data;
};
struct OnSendScoreToGlobalClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Data;
};
