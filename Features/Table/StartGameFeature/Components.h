#pragma once

#include "Features/Contexts.h"

/// Requests an offline match against the computer.
struct OnStartOfflineGameClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Requests the start of an online match, when the last countdown of matchmaking is over.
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

/// Prevents the upload of the player's email address while it exists. No system creates it.
struct LoadingFrame {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};
