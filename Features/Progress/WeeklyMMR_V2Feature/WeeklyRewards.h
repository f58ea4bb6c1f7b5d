#pragma once

#include "Features/Common/SharedServices/Fields.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

#include <optional>

/// The weekly rewards for the top 100 players. The players are divided into five groups, called placements: ranks 1, 2, 3, 4–10 and
/// 11–100.
namespace WeeklyRewards {

struct Reward {
    bool IsGems = false;
    int Amount = 0;
};

inline constexpr int FourthToTenth = 4;
inline constexpr int EleventhToHundredth = 5;

/// Returns the reward group (placement) of a rank, or 0 if the rank gets no reward.
constexpr int PlacementOf(int position)
{
    if (position <= 3)
        return position;
    if (position <= 10)
        return FourthToTenth;
    return position <= 100 ? EleventhToHundredth : 0;
}

/// Returns the reward for a placement, or nothing if `WeeklyMMRRewardMessage` has no valid entry for it.
inline std::optional<Reward> RewardFor(int placement)
{
    Fields line(ValueOf<WeeklyMMRRewardMessage>().split('|').value(placement - 1));
    constexpr int gems = 0;
    constexpr int coins = 1;
    const auto type = line.Number(1);
    const auto amount = line.Number(2);
    const auto isValid = line.AreValid() && type <= coins;
    return isValid ? std::optional(Reward{.IsGems = type == gems, .Amount = amount}) : std::nullopt;
}

} // namespace WeeklyRewards
