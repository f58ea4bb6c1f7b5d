#pragma once

#include "Features/Contexts.h"

/// Requests an offline match against the computer.
struct OnStartOfflineGameClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Requests the start of an online match. Created when matchmaking is complete.
struct StartGameFromOnlineMatchmakingSection {
    using Kind = Core<>;
};

/// Starts a match, and exists until the match is reset.
struct StartGame {
    using Kind = Game<AnyEvent>;
};

struct CreateDeck {
    using Kind = Game<>;
};

/// While this component exists, the player's email address isn't uploaded. No system creates it at present.
struct LoadingFrame {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};
