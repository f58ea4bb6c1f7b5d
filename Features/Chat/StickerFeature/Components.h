#pragma once

#include "Features/Contexts.h"

struct SendEmoji {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Id = 0;
};

struct RecievedEmoji {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int EmojiId = 0;
    /// 0 is the opponent's side.
    int PlayerId = 0;
};

/// On a sticker: it comes first in every chat.
struct FavoriteItem {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
