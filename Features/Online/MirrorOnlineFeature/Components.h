#pragma once

#include "Features/Contexts.h"

/// A card's position according to the room server.
struct MirrorPosition {
    using Kind = Game<>;
    enum { Deck, Table, Hand, Won };
    int id = Deck;
};

/// On a card: the seat of the player who holds it or has won it, or 0 if it is in the deck or on the table.
struct MirrorPlayerId {
    using Kind = Game<>;
    int id = 0;
};

/// Marks the card dropped in the current turn of a match that the room server runs. `DroppedCard` isn't used in these matches, because it
/// would make this device apply the rules of the game itself.
struct MirrorDroppedCard {
    using Kind = Game<Unique, EntityEvent, EntityRemovedEvent>;
};
