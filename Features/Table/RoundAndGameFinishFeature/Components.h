#pragma once

#include "Features/Contexts.h"

#include <QString>

struct RoundFinish {
    using Kind = Game<DestroyedAfterFrame>;
};

struct GameFinish {
    using Kind = Game<Unique, AnyEvent>;
};

/// Set on the seat that has won. If the player leaves the application just as they win an online match against the computer, the
/// computer's seat also gets this component, as a penalty.
struct Winner {
    using Kind = Game<EntityEvent>;
};

/// Opens the score screen after a round. Removing the component closes the screen.
struct OnRoundFinishScoreScreen {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Opens the score screen after the match. Removing the component closes the screen.
struct OnGameFinishScoreScreen {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Requests that this message about a match be sent to the chat room.
struct OnSendScoreToChatRoomClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Data;
};

/// Shows this message about a match to other players in a pop-up, even if they haven't opened the chat room.
struct OnSendScoreToGlobalClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Data;
};
