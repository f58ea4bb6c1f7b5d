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

/// 0 for a place that gets nothing.
constexpr int PlacementOf(int position)
{
    return position <= 3 ? position : position <= 10 ? 4 : position <= 100 ? 5 : 0;
}

/// Nothing if the table has no such line, or one that can't be read.
inline std::optional<Reward> Of(int placement)
{
    Fields line(ValueOf<WeeklyMMRRewardMessage>().split('|').value(placement - 1));
    const auto type = line.Number(1);
    const Reward reward{type == 0, line.Number(2)};
    return line.AreValid() && type <= 1 ? std::optional(reward) : std::nullopt;
}

} // namespace WeeklyRewards
