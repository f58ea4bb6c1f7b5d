#pragma once

#include "Features/Contexts.h"

/// Exists while the auto-collect robot is switched on. The robot captures cards for the player after a short delay, whose countdown is on
/// the same entity.
struct AutoCollectMode {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The dropped card for which the auto-collect robot last started its countdown. After the countdown, the robot captures only if this is
/// still the dropped card. Set on the entity of `AutoCollectMode`, and only in matches on the room server.
struct ThinksAboutCard {
    using Kind = Core<>;
    GameEntity Dropped;
};

/// Exists while the auto-collect robot's sounds are switched on.
struct AutoCollectSfx {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Exists while cards ignore taps because the auto-collect robot is thinking.
struct MakeCardsUnclickableForAutoCollect {
    using Kind = Game<Unique, AnyEvent, AnyRemovedEvent>;
};

// Events that the auto-collect robot reports in a speech bubble.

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
