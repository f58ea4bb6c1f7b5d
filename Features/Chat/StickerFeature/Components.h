#pragma once

#include "Features/Contexts.h"

struct SendEmoji {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Id = 0;
};

struct RecievedEmoji {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int EmojiId = 0;
    /// Always 0, which means the opponent.
    int PlayerId = 0;
};

/// Set on a sticker that the player has marked as a favourite. Favourites come first in every chat.
struct FavoriteItem {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
