#pragma once

#include "Features/Contexts.h"

#include <QString>

/// On a table card: chosen to be taken with the dropped card.
struct ChosenForCollect {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// Asks that the table card be chosen when its time comes in the next frame.
struct ShouldGetChosenForCollectOnProperFrame {
    using Kind = Game<>;
};

/// On a table card: the computer or the automatic capture takes it; no rule is checked, and the player's choice counts no more.
struct RidadBotChosenForCollect {
    using Kind = Game<>;
};

/// No rule sets it; every new turn takes it off.
struct Collected {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// A capture as the online opponent is told of it: the ids of the dropped card and of those taken.
struct SendWonByPlayerMessage {
    using Kind = Game<>;
    QString CardsIds;
};

/// The table is cleared once the countdown beside it is over.
struct ClearTableWithJack {
    using Kind = Game<>;
    int WhoDroppedJack = 0;
};

/// The seat that captured last.
struct LastCollectorPlayer {
    using Kind = Game<Unique>;
    int Id = 0;
};

/// On a seat: how many cards it has won from this deck.
struct CollectedCardNum {
    using Kind = Game<EntityEvent>;
    int value = 0;
};

/// The last hand of the round is over.
struct TableClearedBeforeRoundFinish {
    using Kind = Game<DestroyedAfterFrame>;
};
