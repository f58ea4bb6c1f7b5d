#pragma once

#include "Features/Contexts.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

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

/// The player sends this sticker to the opponent.
struct SendEmoji {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Id = 0;
};

/// The opponent has sent this sticker.
struct RecievedEmoji {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int EmojiId = 0;
    /// 0 is the opponent's side.
    int PlayerId = 0;
};

/// Gives the player this sticker without payment.
struct UnlockEmoji {
    using Kind = Core<AnyEvent>;
    int id = 0;
};

/// A sticker of the catalogue.
struct Emoji {
    using Kind = Core<EntityEvent>;
    int index = 0;
};

/// On a sticker: it comes first in every chat.
struct FavoriteItem {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// On a sticker: it moves.
struct Gif {
    using Kind = Core<>;
};

/// On a sticker: its pack.
struct StickerType {
    using Kind = Core<>;
    StickerPack Type = StickerPack::Misc;
};
