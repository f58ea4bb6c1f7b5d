#pragma once

#include "Features/Contexts.h"

/// On the seat that may act.
struct Turn {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The turn passes once the countdown beside it is over.
struct ChangeTurn {
    using Kind = Game<>;
};

/// Cards take no taps while it is there.
struct OnlineChangeTurnInProgress {
    using Kind = Game<Unique>;
};

// Cassino: after the drop the player ends the turn with one of these.

enum class ChangeTurnMode { Discard, Collect, Build, Build2 };

struct CassionoChangeTurn {
    using Kind = Game<Unique>;
    ChangeTurnMode Mode = ChangeTurnMode::Discard;
};

// What the chosen cards allow.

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

/// On a table card: it belongs to the build of this value. On a hand card: it is kept to take that build.
struct CassinoBuild {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
    int value = 0;
};

/// Releases all cards of the build of this value.
struct CassinoBuildRemover {
    using Kind = Game<>;
    int value = 0;
};
