#pragma once

#include "Features/Contexts.h"

/// The player has a reward envelope that they haven't finished opening.
struct BoostedDailyRewardAvailable {
    using Kind = Core<Unique, AnyRemovedEvent>;
};

enum class LockSituation { Locked, Unlocked };

/// On the `BoostedDailyRewardAvailable` entity. Setting this to `Unlocked` makes `BoostedDailyRewardFeature` choose the contents of the
/// envelope and give them to the player.
struct BoostedDailyRewardLockSituation {
    using Kind = Core<>;
    LockSituation lockSituation = LockSituation::Locked;
};

enum class BoostedRewardContainments { Sticker, Gem, Boost, Avatar, Border, Cardback, GiftBox };

/// On the `BoostedDailyRewardAvailable` entity: the contents of the envelope, in the order in which they are shown.
struct BoostedDailyRewardContainment {
    using Kind = Core<AnyEvent>;
    /// The kind of each item, with its amount or its catalogue id.
    std::vector<std::pair<BoostedRewardContainments, int>> Containments;
};
