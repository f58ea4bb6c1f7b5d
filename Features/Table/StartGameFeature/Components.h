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

/// Unused. `AccountFeature` checks for this component, but nothing creates it.
struct LoadingFrame {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};
