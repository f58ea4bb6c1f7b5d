#pragma once

#include "Features/Contexts.h"

#include <array>

enum class RewardType { Coin, Gem };

/// Today's reward is on offer. It stays until the next one.
struct DailyReward_Consecutive {
    using Kind = Core<Unique, AnyEvent>;
    int day = 1;
    RewardType rewardType = RewardType::Coin;
    int amount = 0;
};

/// The last one is paid for every further day too.
inline constexpr std::array<DailyReward_Consecutive, 5> DailyRewards{{
    {1, RewardType::Coin, 500},
    {2, RewardType::Coin, 1000},
    {3, RewardType::Gem, 5},
    {4, RewardType::Coin, 2000},
    {5, RewardType::Gem, 10},
}};

/// Beside the offer, until it is paid.
struct DailyRewardClaimable {
    using Kind = Core<Unique>;
};

/// The video of the claim was watched.
struct ClickOnDailyRewardReceived {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The reward is granted.
struct DailyRewardReceived {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
