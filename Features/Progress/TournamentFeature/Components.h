#pragma once

#include "Features/Contexts.h"

struct OnTournamentMenuButtonClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnNewTournamentStartClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnTournamentFinishedClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The stage whose game is being played.
struct TournamentGameInProgress {
    using Kind = Core<Unique>;
    int id = 0;
};
