#pragma once

#include "Features/Contexts.h"

#include <QString>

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

// Loading: first the fee and the prizes, then the record of the run.

/// A call of the tournament is under way.
struct TournamentLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct TournamentTitleDataLoadSuccessful {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Data;
};
struct TournamentTitleDataLoadFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Reason;
};
struct CheckPlayfabForTournamentData {
    using Kind = Core<DestroyedAfterFrame>;
};
struct TournamentUserDataLoadSuccessful {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Data;
};
struct TournamentUserDataLoadFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Reason;
};

/// The back end is known to hold no run, so a new one overwrites nothing.
struct NoTournamentRunning {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Each stage is an entity.

struct TournamentGameUi {
    using Kind = Core<EntityEvent>;
    int id = 0;
};
struct TournamentGameUiPlayed {
    using Kind = Core<EntityEvent, EntityRemovedEvent>;
    int MyScore = 0;
    int OpScore = 0;

    bool IsWon() const { return MyScore >= OpScore; }
};
/// The lowest stage that is not played.
struct TournamentGameUiPlayable {
    using Kind = Core<EntityEvent>;
};

struct OnTournamentGameUiClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int id = 0;
};
struct StartNewTournamentGame {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int id = 0;
};
/// Asks that the result of a stage be written into the record.
struct UpdateMyTournamentDataOnPlayfab {
    using Kind = Core<DestroyedAfterFrame>;
    int gameId = 0;
    int myScore = 0;
    int opScore = 0;
};

// The run.

struct NewTournamentStarted {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// A Plus member has had the one loss that is forgiven.
struct TournamentPlusChanceUsed {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct TournamentFinished {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// The ended run was cleared.
struct ResetTournament {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
