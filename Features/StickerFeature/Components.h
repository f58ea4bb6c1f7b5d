#pragma once

#include "Features/Contexts.h"

/// The player is asked whether to buy this sticker.
struct OpenEmojiPurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Index = 0;
};

struct PurchaseEmojiApproved {
    using Kind = Core<DestroyedAfterFrame>;
    int index = 0;
};
struct PurchaseEmojiDeclined {
    using Kind = Core<DestroyedAfterFrame>;
};

/// Gives the player this sticker without payment.
struct UnlockEmoji {
    using Kind = Core<AnyEvent>;
    int id = 0;
};
