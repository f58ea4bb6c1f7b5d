#pragma once

#include "Features/Contexts.h"

/// On a card: where the server has it.
struct MirrorPosition {
    using Kind = Game<>;
    enum { Deck, Table, Hand, Won };
    int id = Deck;
};

/// On a card: the seat that holds it or has won it.
struct MirrorPlayerId {
    using Kind = Game<>;
    int id = 0;
};

/// On the card dropped in this move, for the pictures and the clocks: `DroppedCard` would start the rules of this device.
struct MirrorDroppedCard {
    using Kind = Game<Unique, EntityEvent, EntityRemovedEvent>;
};
