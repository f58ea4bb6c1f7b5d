#pragma once

#include "Features/Contexts.h"

/// An envelope is on offer.
struct BoostedDailyRewardAvailable {
    using Kind = Core<Unique, AnyRemovedEvent>;
};

enum class LockSituation { Locked, Unlocked };

/// Beside `BoostedDailyRewardAvailable`.
struct BoostedDailyRewardLockSituation {
    using Kind = Core<>;
    LockSituation lockSituation = LockSituation::Locked;
};

enum class BoostedRewardContainments { Sticker, Gem, Boost, Avatar, Border, Cardback, GiftBox };

/// Beside `BoostedDailyRewardAvailable`: what the envelope holds, in the order in which it is shown.
struct BoostedDailyRewardContainment {
    using Kind = Core<AnyEvent>;
    /// Each with its amount, or its id in the catalogue.
    std::vector<std::pair<BoostedRewardContainments, int>> Containments;
};
