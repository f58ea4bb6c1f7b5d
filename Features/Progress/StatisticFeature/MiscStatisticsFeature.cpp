#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/StatisticFeature/StatisticFeature.h"
#include "Features/Table/CardsFeature/Cards.h"

static void LoadMiscStatisticsSystem()
{
    core.Set<MiscStatistic>();
    Counters::Misc::Load();
}

/// Players from before sweeps were counted get an estimate, once.
static void SetSoorStatisticsBakhiyehFirstTimeSystem()
{
    constexpr auto estimatedKey = "SetBakhiyehSoorStatistics";
    const auto wins = Counters::ValueOf<OnlineGameWon>();
    if (wins == 0 || Preferences::Has(estimatedKey))
        return;
    Preferences::Set(estimatedKey, 1);
    DebugService::LogError("STATISTIC BAKHIYEH HAPPENED");
    Counters::RaiseTo<MiscStatisticSoors>(wins / 10);
    Counters::RaiseTo<MiscStatisticSarbazSoors>(wins / 50);
}

template <class Counter>
static void AddIfAny(int count)
{
    if (count > 0)
        Counters::Add<Counter>(count);
}

static void IncreaseAndSaveMiscStatisticCardsWonSystem(const std::vector<GameEntity>& won)
{
    const auto hasWon
        = [&](int rank, CardSuit suit) { return std::ranges::any_of(won, [=](auto card) { return Cards::Is(card, rank, suit); }); };
    AddIfAny<MiscStatisticNumberOfTotalWonClubsCard>(Cards::CountSuit(won, CardSuit::Clubs));
    AddIfAny<MiscStatisticTwoOfClubsWon>(hasWon(2, CardSuit::Clubs));
    AddIfAny<MiscStatisticTenOfDiamondWon>(hasWon(10, CardSuit::Diamonds));
    AddIfAny<MiscStatisticJacksWon>(Cards::CountRank(won, Cards::Jack));
    AddIfAny<MiscStatisticAcesWon>(Cards::CountRank(won, 1));
}

static void IncreaseAndSaveMiscStatisticNumberOfOpenedLootBoxesSystem()
{
    Counters::Add<MiscStatisticNumberOfOpenedLootBoxes>();
}

MiscStatisticsFeature::MiscStatisticsFeature() : Feature("MiscStatisticsFeature")
{
    AtStart<LoadMiscStatisticsSystem>();
    React<Added<PlayfabAuthenticate>, SetSoorStatisticsBakhiyehFirstTimeSystem>();
    React<Added<WonByPlayerCard>, IncreaseAndSaveMiscStatisticCardsWonSystem>(Counters::IsWonByPlayer);
    React<Added<LootType>, IncreaseAndSaveMiscStatisticNumberOfOpenedLootBoxesSystem>();
}
