#pragma once

#include "Features/Contexts.h"

/// Marks the seat whose turn it is.
struct Turn {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Passes the turn when the countdown on the same entity ends. If neither player holds a card, creates `StartNewHand` instead. In matches
/// on the room server, the server passes the turn.
struct ChangeTurn {
    using Kind = Game<>;
};

/// While this component exists, cards ignore taps. No system creates it at present.
struct OnlineChangeTurnInProgress {
    using Kind = Game<Unique>;
};

// The actions with which a player can end their turn in Cassino after dropping a card.

enum class ChangeTurnMode { Discard, Collect, Build, Build2 };

struct CassionoChangeTurn {
    using Kind = Game<Unique>;
    ChangeTurnMode Mode = ChangeTurnMode::Discard;
};

// In Cassino: the actions that are allowed with the currently selected cards. Two different builds can be possible. Their values are
// stored in `CassinoBuildable` and `CassinoBuild2able`.

struct CassinoDiscardable {
    using Kind = Game<Unique, AnyEvent>;
};
struct CassinoCollectable {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};
struct CassinoBuildable {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
    int value = 0;
};
struct CassinoBuild2able {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
    int value = 0;
};

/// On a table card: the value of the build that it belongs to. On a hand card: the value of the build that it is reserved to capture.
struct CassinoBuild {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
    int value = 0;
};

/// Dissolves the build with this value.
struct CassinoBuildRemover {
    using Kind = Game<>;
    int value = 0;
};
