#pragma once

#include "Features/Contexts.h"

/// Marks an entity that the player has tapped.
struct Clicked {
    using Kind = CoreAndGame<RemovedAfterFrame>;
};

/// Marks the dropped card until the move is over. In matches on the room server, `MirrorDroppedCard` is used instead.
struct DroppedCard {
    using Kind = Game<Unique, EntityEvent, EntityRemovedEvent>;
    int WhoDroppedMe = 0;
};

/// The last card that the local player dropped by tapping it. Only set in matches against the computer.
struct LastDroppedCard {
    using Kind = Game<Unique>;
    int CardId = 0;
    int FromWho = 0;
};

/// Requests that this card be dropped. The component stays on the card, but has no effect after the drop.
struct ShouldGetDroppedOnProperFrame {
    using Kind = Game<>;
    int FromWho = 0;
};
