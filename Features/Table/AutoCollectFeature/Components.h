#pragma once

#include "Features/Contexts.h"

/// Exists while the robot that captures cards for the player is switched on. While the robot thinks, the same entity has a countdown.
struct AutoCollectMode {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The dropped card for which the robot is choosing a capture. Set on the `AutoCollectMode` entity, and only in matches on the room
/// server.
struct ThinksAboutCard {
    using Kind = Core<>;
    GameEntity Dropped;
};

/// Exists while the robot's sounds are switched on.
struct AutoCollectSfx {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Exists while cards ignore taps because the robot is thinking.
struct MakeCardsUnclickableForAutoCollect {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

// Events for which the robot shows a remark.

struct AutoCollectHappened {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct NoWayForAutoCollect {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct MoreThanOneOptionAvailableForAutoCollect {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Marks a possible move of the computer in Ridad that isn't allowed, because another move captures the same cards and more.
struct SubsetRidadAutoCollectMove {
    using Kind = Game<>;
};
