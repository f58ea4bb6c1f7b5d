#pragma once

#include "Features/Contexts.h"

/// The opponent has sent this sticker.
struct RecievedEmoji {
    using Kind = Core<AnyEvent>;
    int EmojiId = 0;
    /// 0 is the opponent's side.
    int PlayerId = 0;
};
