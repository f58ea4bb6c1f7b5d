#pragma once

#include "Features/Contexts.h"

/// The player opens a box.
struct OnLootBoxClicked {
    using Kind = Core<DestroyedAfterFrame>;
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

/// A box was taken from the count, and begins to open.
struct GiveLoot {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The lid is off.
struct LootAnimationDone {
    using Kind = Core<DestroyedAfterFrame>;
};
/// Beside `LootType`: the coins paid for a prize that the player had already.
struct DuplicateLootCreditReward {
    using Kind = Core<AnyEvent>;
    int Value = 0;
};

/// In per cent. Avatars get what the others leave.
struct LootBoxChances {
    using Kind = Core<Unique>;
    int CreditChance = 58;
    int EmojiDropChance = 40;
    int CardBackDropChance = 1;
    int TitleDropChance = 1;
    int AvatarDropChance = 1;
};
