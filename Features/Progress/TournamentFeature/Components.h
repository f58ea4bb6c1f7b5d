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

struct TournamentFee {
    using Kind = Core<Unique, AnyEvent>;
    int Fee = 0;
};

/// One for each stage.
struct TournamentGamePrize {
    using Kind = Core<AnyEvent>;
    int Id = 0;
    int Prize = 0;
};
