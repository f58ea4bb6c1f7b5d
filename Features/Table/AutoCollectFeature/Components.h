#pragma once

#include "Features/Contexts.h"

/// Exists while the robot that captures cards for the player is switched on. While the robot is thinking, the same entity has a countdown.
struct AutoCollectMode {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The card for which the robot last started to choose a capture. If another card has been dropped when the robot has finished thinking,
/// it doesn't capture. Set on the `AutoCollectMode` entity, and only in matches on the room server.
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

/// In Ridad: marks a move that the computer opponent won't make, because another of its possible moves captures the same cards and more.
struct SubsetRidadAutoCollectMove {
    using Kind = Game<>;
};
