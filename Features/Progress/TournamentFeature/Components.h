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

/// The stages of the run, as the back end has last told them; none if no run is going on. Until this is there, no run may begin, as
/// it might overwrite one.
struct TournamentRun {
    using Kind = Core<Unique>;
    std::vector<TournamentResult> Stages;
};
