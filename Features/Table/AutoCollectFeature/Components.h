#pragma once

#include "Features/Contexts.h"

/// Table cards are chosen for the player. The countdown until then stands beside it.
struct AutoCollectMode {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// On the same entity, at a server's table: the dropped card that the robot thinks about.
struct ThinksAboutCard {
    using Kind = Core<>;
    GameEntity Dropped;
};

/// The robot may be heard.
struct AutoCollectSfx {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Cards take no taps while the robot thinks.
struct MakeCardsUnclickableForAutoCollect {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

// What the robot tells the player.

struct AutoCollectHappened {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct NoWayForAutoCollect {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct MoreThanOneOptionAvailableForAutoCollect {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// On a move of the computer in Ridad: another move takes all of its cards and more.
struct SubsetRidadAutoCollectMove {
    using Kind = Game<>;
};
