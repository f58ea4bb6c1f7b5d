#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class GiftType { Gem, Plus };

/// The number of gifts that the player can still give.
struct MyCurrentGiftsStock {
    using Kind = Core<Unique, AnyEvent>;
    int Number = 0;
};
struct MyNumberOfGiftsToOtherPlayers {
    using Kind = Core<Unique, AnyEvent>;
    int Number = 0;
};
struct MyReceivedGifts {
    using Kind = Core<Unique, AnyEvent>;
    int Number = 0;
};

/// The player has offered a gift and is waiting for the answer.
struct GiftRequestSent {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString TargetsPlayfabId;
};

/// Another player has offered the player a gift.
struct GiftRequestReceived {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString FromPlayfabId;
};

struct TargetDeclinedGiftRequest {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Delivers a gift to a player who has accepted it.
struct SendActualGift {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString TargetsPlayfabId;
};

/// The player has received a gift. Despite its name, `TargetsPlayfabId` is the id of the giver.
struct RecievedActualGift {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString TargetsPlayfabId;
    GiftType Type = GiftType::Plus;
};

/// The player tried to offer a gift but has none.
struct NotEnoughGifts {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
