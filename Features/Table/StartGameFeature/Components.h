#pragma once

#include "Features/Contexts.h"

/// The player starts a match against the computer.
struct OnStartOfflineGameClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The last countdown of matchmaking is over.
struct StartGameFromOnlineMatchmakingSection {
    using Kind = Core<>;
};

/// A match starts now.
struct StartGame {
    using Kind = Game<AnyEvent>;
};

/// Asks for a new deck.
struct CreateDeck {
    using Kind = Game<>;
};

/// Uploads wait while it is there.
struct LoadingFrame {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};
