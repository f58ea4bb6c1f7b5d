/*
 * Moves quests forward by type and stores the result in each quest's `BP2QuestProgress`. Progress
 * stops at the quest's `Cap`, and a quest that has reached it is no longer found by
 * `UnfinishedQuests`. `CountRound` uses each tally twice: it adds up in quests over many rounds,
 * but has to reach the cap alone in quests of one round.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2Quests.h"

#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"

namespace BP2Quests {

// Returns a separate list, so callers can replace components while they go through it.
static std::vector<CoreEntity> UnfinishedQuests(BP2QuestType type)
{
    auto quests = core.All<BP2Quest, BP2QuestProgress>();
    std::erase_if(quests, [type](CoreEntity entity) {
        const auto& quest = entity.Get<BP2Quest>();
        const auto isFinished = entity.Get<BP2QuestProgress>().value >= quest.Cap;
        return quest.QuestType != type || isFinished;
    });
    return quests;
}

void AddProgress(BP2QuestType type, int amount)
{
    if (amount < 1)
        return;
    // With a cap of 10 and a progress of 8, a gain of 5 gives 10.
    for (const auto quest : UnfinishedQuests(type))
        quest.Replace<BP2QuestProgress>(std::min(quest.Get<BP2Quest>().Cap, quest.Get<BP2QuestProgress>().value + amount));
}

template <class Counter>
static void AdvanceQuests(GameEntity seat, BP2QuestType questOverManyRounds, BP2QuestType questOfOneRound)
{
    const auto countOfThisRound = Tallies::TallyOf<Counter>(seat);
    AddProgress(questOverManyRounds, countOfThisRound);
    for (const auto quest : UnfinishedQuests(questOfOneRound)) {
        const auto cap = quest.Get<BP2Quest>().Cap;
        // All or nothing: with a cap of 3, a tally of 2 leaves the progress unchanged, and 3
        // finishes the quest.
        if (countOfThisRound >= cap)
            quest.Replace<BP2QuestProgress>(cap);
    }
}

void CountRound(GameEntity seat)
{
    using Type = BP2QuestType;
    AdvanceQuests<CurrentScore>(seat, Type::Point, Type::RoundPoint);
    AdvanceQuests<SoorsCollectedThisRound>(seat, Type::Soor, Type::RoundSoor);
    AdvanceQuests<CollectedCardNum>(seat, Type::CollectCards, Type::RoundCollectCards);
    AdvanceQuests<AcesCollectedThisRound>(seat, Type::AceCollect, Type::RoundAceCollect);
    AdvanceQuests<JacksCollectedThisRound>(seat, Type::JackCollect, Type::RoundJackCollect);
    // Both cards must come from the same round, and together they count as one step.
    if (seat.Is<TenOfDiamondsCollectedThisRound>() && seat.Is<TwoOfClubsCollectedThisRound>())
        AddProgress(Type::D10_C2Collect, 1);
}

} // namespace BP2Quests
