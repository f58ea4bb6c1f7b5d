#pragma once

#include "Features/Contexts.h"

/// A request to open one of the player's loot boxes.
struct OnLootBoxClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
/// A request to close the opened box, so that the next one can be opened.
struct ResetLootBox {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

struct NumberOfOwnedLootBoxes {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

enum class LootTypes { CardBack, Avatar, Emoji, Credit, Title };

/// The prize of an opened box.
struct LootType {
    using Kind = Core<AnyEvent>;
    LootTypes Type{};
    /// The id of the item, or the amount of coins.
    int Index = 0;
};

/// Starts the opening of a loot box that has already been subtracted from `NumberOfOwnedLootBoxes`.
struct GiveLoot {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// A box is about to reveal its prize, which is now chosen at random.
struct LootAnimationDone {
    using Kind = Core<DestroyedAfterFrame>;
};
/// The coins that the player gets instead of a prize that they already own. Set on the `LootType` entity.
struct DuplicateLootCreditReward {
    using Kind = Core<AnyEvent>;
    int Value = 0;
};

/// The chances of the prizes, out of 101. Avatars get the remaining share, so `AvatarDropChance` has no effect.
struct LootBoxChances {
    using Kind = Core<Unique>;
    int CreditChance = 58;
    int EmojiDropChance = 40;
    int CardBackDropChance = 1;
    int TitleDropChance = 1;
    int AvatarDropChance = 1;
};
