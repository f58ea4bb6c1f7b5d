#pragma once

#include "Features/Common/SharedServices/Fields.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

#include <optional>

/// What the best hundred of a week get. A placement is one of five groups of places: 1, 2, 3, 4–10 and 11–100.
namespace WeeklyRewards {

struct Reward {
    bool IsGems = false;
    int Amount = 0;
};

inline constexpr int FourthToTenth = 4;
inline constexpr int EleventhToHundredth = 5;

/// 0 for a place that gets nothing.
constexpr int PlacementOf(int position)
{
    if (position <= 3)
        return position;
    if (position <= 10)
        return FourthToTenth;
    return position <= 100 ? EleventhToHundredth : 0;
}

/// Nothing if the table has no such line, or one that can't be read.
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
