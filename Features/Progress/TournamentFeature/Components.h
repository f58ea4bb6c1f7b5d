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

/// A request to play the stage `id`.
struct StartNewTournamentGame {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int id = 0;
};
/// The tournament stage that the player last chose to play. Stays set after the stage ends, until the player chooses a match outside the
/// tournament.
struct TournamentGameInProgress {
    using Kind = Core<Unique>;
    int id = 0;
};

struct TournamentFee {
    using Kind = Core<Unique>;
    int Fee = 0;
};

/// The coins for winning the stage `Id`.
struct TournamentGamePrize {
    using Kind = Core<>;
    int Id = 0;
    int Prize = 0;
};

/// A request to the back end is in progress.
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

/// The results of the player's run, which is one attempt at the five tournament stages. `Stages` is empty if the player has no run. New
/// results are only included after the next `LoadRun`.
///
/// This component is missing until `LoadRun` succeeds. Without this component, the player can't begin a new run, because the new run could
/// overwrite an existing one.
struct TournamentRun {
    using Kind = Core<Unique>;
    std::vector<TournamentResult> Stages;
};
