#pragma once

#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// What advances the quests of the day. A finished one stays as it is.
namespace BP2Quests {

void AddProgress(BP2QuestType type, int amount);
/// What this seat has taken in the last round of a game.
void CountRound(GameEntity seat);

/// A system that counts the gains among this frame's changes of a rating or of the experience.
template <class Updater, BP2QuestType Type>
void CountGainsSystem(const std::vector<CoreEntity>& changes)
{
    int gain = 0;
    for (const auto change : changes)
        gain += std::max(0, change.Get<Updater>().value);
    AddProgress(Type, gain);
}

} // namespace BP2Quests
