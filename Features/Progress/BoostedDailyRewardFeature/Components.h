#pragma once

#include "Features/Contexts.h"

/// The player has been offered a reward envelope.
struct BoostedDailyRewardAvailable {
    using Kind = Core<Unique, AnyRemovedEvent>;
};

enum class LockSituation { Locked, Unlocked };

/// On the `BoostedDailyRewardAvailable` entity. The envelope is filled as soon as this is `Unlocked`.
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
