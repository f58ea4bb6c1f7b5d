#pragma once

#include "Features/Contexts.h"

enum class LockSituation { Locked, Unlocked };

/// An envelope is on offer.
struct BoostedDailyRewardAvailable {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Beside `BoostedDailyRewardAvailable`.
struct BoostedDailyRewardLockSituation {
    using Kind = Core<AnyEvent>;
    LockSituation lockSituation = LockSituation::Locked;
};
