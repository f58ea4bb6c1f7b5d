#pragma once

#include "Features/Contexts.h"

#include <vector>

/// Table cards are chosen for the player. The countdown until then stands beside it.
struct AutoCollectMode {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Beside that countdown at a server's table.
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

/// One way to capture with the dropped card.
struct RidadAutoCollectMove {
    using Kind = Game<>;
    std::vector<GameEntity> cardId;
    /// The rival's next card could sweep what is left.
    bool SoorPossibility = false;
};

/// A move whose cards all belong to another move.
struct SubsetRidadAutoCollectMove {
    using Kind = Game<>;
};

struct AutoCollectActionScore {
    using Kind = Game<>;
    int value = 0;
};
