#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Marks a table card that is selected for a capture or, in Cassino, for a build. In matches on the room server, also marks the card that
/// the player drops.
struct ChosenForCollect {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// Requests that this table card be selected.
struct ShouldGetChosenForCollectOnProperFrame {
    using Kind = Game<>;
};

/// In Ridad and Cassino: marks a table card that the computer opponent or `AutoCollectFeature` will capture. The capture isn't checked
/// against the rules, and ignores the cards that the player has selected.
struct RidadBotChosenForCollect {
    using Kind = Game<>;
};

/// No system adds this component at present.
struct Collected {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// Reports a capture in a match against the computer to `PhotonSendAndReceiveFeature`. `CardsIds` holds the ids of the dropped card and of
/// the captured cards, joined by "-".
struct SendWonByPlayerMessage {
    using Kind = Game<>;
    QString CardsIds;
};

/// A pending capture by a card that clears the table (see `LegalPicks::ClearsTable`). It takes place when the countdown on the same entity
/// ends, unless the card has already captured something.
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

/// In matches against the computer: reports that the last hand of a round is over, so that the scores of the round are added to the
/// totals. The cards left on the table go to the player who made the last capture.
struct TableClearedBeforeRoundFinish {
    using Kind = Game<DestroyedAfterFrame>;
};
