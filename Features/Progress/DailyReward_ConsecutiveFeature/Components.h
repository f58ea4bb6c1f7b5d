#pragma once

#include "Features/Contexts.h"

#include <array>

enum class RewardType { Coin, Gem };

/// The latest daily reward. It remains after the player has claimed it, until the next one replaces it.
struct DailyReward_Consecutive {
    using Kind = Core<Unique, AnyEvent>;
    int day = 1;
    RewardType rewardType = RewardType::Coin;
    int amount = 0;
};

/// The rewards for the first five consecutive days. From the sixth day on, the last reward is repeated.
inline constexpr std::array<DailyReward_Consecutive, 5> DailyRewards{{
    {1, RewardType::Coin, 500},
    {2, RewardType::Coin, 1000},
    {3, RewardType::Gem, 5},
    {4, RewardType::Coin, 2000},
    {5, RewardType::Gem, 10},
}};

/// The daily reward is still unclaimed. Set on the entity of `DailyReward_Consecutive`.
struct DailyRewardClaimable {
    using Kind = Core<Unique>;
};

/// The player has tapped the button that claims the daily reward, and has watched the required video.
struct ClickOnDailyRewardReceived {
    using Kind = Core<DestroyedAfterFrame>;
};

struct DailyRewardReceived {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
