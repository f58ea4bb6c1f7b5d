#pragma once

#include "Features/Contexts.h"

/// The player has a reward envelope that they haven't finished opening.
struct BoostedDailyRewardAvailable {
    using Kind = Core<Unique, AnyRemovedEvent>;
};

enum class LockSituation { Locked, Unlocked };

/// Whether the reward envelope is locked. Set on the `BoostedDailyRewardAvailable` entity. `Unlocked` makes `BoostedDailyRewardFeature`
/// choose the envelope's contents and give them to the player.
struct BoostedDailyRewardLockSituation {
    using Kind = Core<>;
    LockSituation lockSituation = LockSituation::Locked;
};

enum class BoostedRewardContainments { Sticker, Gem, Boost, Avatar, Border, Cardback, GiftBox };

/// The contents of the reward envelope, in display order. Set on the `BoostedDailyRewardAvailable` entity.
struct BoostedDailyRewardContainment {
    using Kind = Core<AnyEvent>;
    /// The kind of each item, with its amount or its catalogue id.
    std::vector<std::pair<BoostedRewardContainments, int>> Containments;
};
