#pragma once

#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// Tracks the player's progress in today's unfinished quests.
namespace BP2Quests {

void AddProgress(BP2QuestType type, int amount);
/// Updates the quests with the points, sweeps and cards that `seat` has collected in the current round. Only called at the end of a match,
/// so earlier rounds don't count.
void CountRound(GameEntity seat);

/// A system that adds this frame's rating or experience gains to the progress of the quests of type `Type`. Losses are ignored.
template <class Updater, BP2QuestType Type>
void CountGainsSystem(const std::vector<CoreEntity>& changes)
{
    int gain = 0;
    for (const auto change : changes)
        gain += std::max(0, change.Get<Updater>().value);
    AddProgress(Type, gain);
}

} // namespace BP2Quests
