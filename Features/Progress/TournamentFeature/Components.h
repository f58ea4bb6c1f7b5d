#pragma once

#include "Features/Contexts.h"

struct OnTournamentMenuButtonClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnNewTournamentStartClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnTournamentFinishedClicked {
    using Kind = Core<DestroyedAfterFrame>;
};

/// Asks for the game of this stage.
struct StartNewTournamentGame {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int id = 0;
};
/// The stage whose game is being played.
struct TournamentGameInProgress {
    using Kind = Core<Unique>;
    int id = 0;
};

struct TournamentFee {
    using Kind = Core<Unique>;
    int Fee = 0;
};

/// One for each stage.
struct TournamentGamePrize {
    using Kind = Core<>;
    int Id = 0;
    int Prize = 0;
};

/// A call of the tournament is under way.
struct TournamentLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct TournamentLoadFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

struct TournamentResult {
    int Mine = 0;
    int Theirs = 0;

    bool IsPlayed() const { return Mine != 0 || Theirs != 0; }
    bool IsLost() const { return Mine < Theirs; }
};

/// What the back end has told last: the stages of the run, or none where none is going on. Before that a new run might
/// overwrite one.
struct TournamentRun {
    using Kind = Core<Unique>;
    std::vector<TournamentResult> Stages;
};
