#pragma once

#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <array>
#include <vector>

/// The rewards for the levels of the battle pass.
namespace PassRewards {

/// The last level. The daily quests are worth one level a day. This is enough to reach the last level shortly before a two-month pass
/// ends.
inline constexpr int MaxLevel = 58;

struct Reward {
    BP2RewardType Type = BP2RewardType::Credit;
    /// The id of a cosmetic item. For other rewards an amount, a number of days or a percentage, as in `BP2Reward`.
    int IdOrAmount = 0;
};

/// A level's free reward and premium reward, in that order.
using Level = std::array<Reward, 2>;

std::vector<Level> LevelsOf(BP2Event event);

} // namespace PassRewards
