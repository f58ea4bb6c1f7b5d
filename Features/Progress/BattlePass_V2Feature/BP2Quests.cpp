#include "Features/Progress/BattlePass_V2Feature/BP2Quests.h"

#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"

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
static void Count(GameEntity seat, BP2QuestType inAll, BP2QuestType inOneRound)
{
    const auto count = Tallies::TallyOf<Counter>(seat);
    Add(inAll, count);
    for (const auto quest : Open(inOneRound))
        if (const auto cap = quest.Get<BP2Quest>().Cap; count >= cap)
            quest.Replace<BP2QuestProgress>(cap);
}

void CountRound(GameEntity seat)
{
    using Type = BP2QuestType;
    Count<CurrentScore>(seat, Type::Point, Type::RoundPoint);
    Count<SoorsCollectedThisRound>(seat, Type::Soor, Type::RoundSoor);
    Count<CollectedCardNum>(seat, Type::CollectCards, Type::RoundCollectCards);
    Count<AcesCollectedThisRound>(seat, Type::AceCollect, Type::RoundAceCollect);
    Count<JacksCollectedThisRound>(seat, Type::JackCollect, Type::RoundJackCollect);
    if (seat.Is<TenOfDiamondsCollectedThisRound>() && seat.Is<TwoOfClubsCollectedThisRound>())
        Add(Type::D10_C2Collect, 1);
}

} // namespace BP2Quests
