#pragma once

#include "Features/Contexts.h"

/// The player opens a box.
struct OnLootBoxClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The opened box goes and makes room for the next.
struct ResetLootBox {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The boxes that wait to be opened.
struct NumberOfOwnedLootBoxes {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

enum class LootTypes { CardBack, Avatar, Emoji, Credit, Title };

/// The prize of an opened box.
struct LootType {
    using Kind = Core<AnyEvent>;
    LootTypes Type{};
    /// The item, or the amount of coins.
    int Index = 0;
};
