#pragma once

#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <array>
#include <vector>

/// What the levels of the battle pass bring.
namespace PassRewards {

/// Each day's quests bring one level, so that they alone fill a pass of two months shortly before its end.
inline constexpr int MaxLevel = 58;

struct Reward {
    BP2RewardType Type = BP2RewardType::Credit;
    /// As in `BP2Reward`.
    int IdOrAmount = 0;
};

/// The free and the premium reward of each level.
using Level = std::array<Reward, 2>;

std::vector<Level> LevelsOf(BP2Event event);

} // namespace PassRewards
