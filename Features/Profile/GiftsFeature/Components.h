#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class GiftType { Gem, Plus };

/// The gifts that the player can still give, has given and has received.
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

/// The player has offered a gift and waits for the answer.
struct GiftRequestSent {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString TargetsPlayfabId;
};

/// That player offers a gift.
struct GiftRequestReceived {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString FromPlayfabId;
};

struct TargetDeclinedGiftRequest {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player gives that one a gift.
struct SendActualGift {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString TargetsPlayfabId;
};

/// That player has given the gift that was accepted.
struct RecievedActualGift {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString TargetsPlayfabId;
    GiftType Type = GiftType::Plus;
};

/// The player has chosen somebody, and has nothing to give.
struct NotEnoughGifts {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
