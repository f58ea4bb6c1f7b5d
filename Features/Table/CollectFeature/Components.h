#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Marks a table card that is selected to be captured with the dropped card. In matches on the room server, also marks the card that the
/// player drops.
struct ChosenForCollect {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// Requests that this table card be selected.
struct ShouldGetChosenForCollectOnProperFrame {
    using Kind = Game<>;
};

/// Marks a table card that the computer or the player's robot has chosen to capture in Ridad or Cassino. The capture isn't checked against
/// the rules, and the player's own selection is ignored.
struct RidadBotChosenForCollect {
    using Kind = Game<>;
};

/// Unused: no system adds this component.
struct Collected {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// Reports a capture. `CardsIds` holds the ids of the dropped card and of the captured cards, joined by "-".
struct SendWonByPlayerMessage {
    using Kind = Game<>;
    QString CardsIds;
};

/// Clears the table when the countdown on the same entity ends.
struct ClearTableWithJack {
    using Kind = Game<>;
    int WhoDroppedJack = 0;
};

struct LastCollectorPlayer {
    using Kind = Game<Unique>;
    int Id = 0;
};

/// The number of cards that a seat has won in this round.
struct CollectedCardNum {
    using Kind = Game<EntityEvent>;
    int value = 0;
};

/// Reports that the last hand of a round is over.
struct TableClearedBeforeRoundFinish {
    using Kind = Game<DestroyedAfterFrame>;
};
