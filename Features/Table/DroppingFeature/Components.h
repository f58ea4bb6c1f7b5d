#pragma once

#include "Features/Contexts.h"

/// The player has tapped this.
struct Clicked {
    using Kind = CoreAndGame<RemovedAfterFrame>;
};

/// On the card dropped in this move, until it is captured or the turn passes.
struct DroppedCard {
    using Kind = Game<Unique, EntityEvent, EntityRemovedEvent>;
    int WhoDroppedMe = 0;
};

/// What the local player dropped last by a tap.
struct LastDroppedCard {
    using Kind = Game<Unique>;
    int CardId = 0;
    int FromWho = 0;
};

/// Asks that the card be dropped when its time comes in the next frame. It stays on the card.
struct ShouldGetDroppedOnProperFrame {
    using Kind = Game<>;
    int FromWho = 0;
};
