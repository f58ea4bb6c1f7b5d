#include "Features/Progress/BattlePass_V2Feature/BP2Quests.h"

#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"

namespace BP2Quests {

static std::vector<CoreEntity> Open(BP2QuestType type)
{
    auto quests = core.All<BP2Quest, BP2QuestProgress>();
    std::erase_if(quests, [type](CoreEntity quest) {
        return quest.Get<BP2Quest>().QuestType != type || quest.Get<BP2QuestProgress>().value >= quest.Get<BP2Quest>().Cap;
    });
    return quests;
}

void Add(BP2QuestType type, int amount)
{
    if (amount < 1)
        return;
    for (const auto quest : Open(type))
        quest.Replace<BP2QuestProgress>(std::min(quest.Get<BP2Quest>().Cap, quest.Get<BP2QuestProgress>().value + amount));
}

template <class Counter>
static void Count(GameEntity seat, int Counter::*field, BP2QuestType inAll, BP2QuestType inOneRound)
{
    const auto* counter = seat.Find<Counter>();
    if (!counter)
        return;
    Add(inAll, counter->*field);
    for (const auto quest : Open(inOneRound))
        if (const auto cap = quest.Get<BP2Quest>().Cap; counter->*field >= cap)
            quest.Replace<BP2QuestProgress>(cap);
}

void CountRound(GameEntity seat)
{
    using Type = BP2QuestType;
    Count(seat, &CurrentScore::Score, Type::Point, Type::RoundPoint);
    Count(seat, &SoorsCollectedThisRound::Value, Type::Soor, Type::RoundSoor);
    Count(seat, &CollectedCardNum::value, Type::CollectCards, Type::RoundCollectCards);
    Count(seat, &AcesCollectedThisRound::Value, Type::AceCollect, Type::RoundAceCollect);
    Count(seat, &JacksCollectedThisRound::Value, Type::JackCollect, Type::RoundJackCollect);
    if (seat.Is<TenOfDiamondsCollectedThisRound>() && seat.Is<TwoOfClubsCollectedThisRound>())
        Add(Type::D10_C2Collect, 1);
}

} // namespace BP2Quests
