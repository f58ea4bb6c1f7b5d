#pragma once

#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// Counts the player's progress in today's quests, until they are finished.
namespace BP2Quests {

void AddProgress(BP2QuestType type, int amount);
/// Adds the points, sweeps and cards of `seat` in the current round to the progress of the quests.
void CountRound(GameEntity seat);

/// A system that adds this frame's rating or experience gains to the progress of the quests of this type. Losses are ignored.
template <class Updater, BP2QuestType Type>
void CountGainsSystem(const std::vector<CoreEntity>& changes)
{
    int gain = 0;
    for (const auto change : changes)
        gain += std::max(0, change.Get<Updater>().value);
    AddProgress(Type, gain);
}

} // namespace BP2Quests
