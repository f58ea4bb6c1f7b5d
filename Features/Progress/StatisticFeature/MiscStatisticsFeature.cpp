/*
 * Keeps the `MiscStatistic` counters up to date. They are loaded at the start, and reactions then
 * raise them when the player wins cards or a loot type is added. The one-time estimate of sweeps
 * runs after authentication and relies on the online wins counted so far.
 */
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

/// Raises the sweep counters to estimates based on the player's online wins, because older versions didn't count sweeps. This happens only
/// once per installation.
static void SetSoorStatisticsBakhiyehFirstTimeSystem()
{
    constexpr auto estimatedKey = "SetBakhiyehSoorStatistics";
    constexpr int winsPerUncountedSweep = 10, winsPerUncountedJackSweep = 50;
    const auto wins = Counters::ValueOf<OnlineGameWon>();
    const auto wereUncountedSweepsEstimated = Preferences::Has(estimatedKey);
    // With no wins the key stays unset, so a later authentication can still make the estimate once
    // there are wins.
    if (wins == 0 || wereUncountedSweepsEstimated)
        return;
    Preferences::Set(estimatedKey, 1);
    DebugService::LogError("STATISTIC BAKHIYEH HAPPENED");
    // Integer division rounds down: 120 wins give estimates of 12 sweeps and 2 Jack sweeps, and 49
    // wins give 4 and 0.
    Counters::RaiseTo<MiscStatisticSoors>(wins / winsPerUncountedSweep);
    Counters::RaiseTo<MiscStatisticSarbazSoors>(wins / winsPerUncountedJackSweep);
}

template <class Counter>
static void AddIfAny(int count)
{
    if (count > 0)
        Counters::Add<Counter>(count);
}

// One card can raise several counters. The two of clubs counts as a club and as itself, and the
// ace of clubs counts as a club and as an ace.
static void IncreaseAndSaveMiscStatisticCardsWonSystem(const std::vector<GameEntity>& won)
{
    AddIfAny<MiscStatisticNumberOfTotalWonClubsCard>(Cards::CountSuit(won, CardSuit::Clubs));
    AddIfAny<MiscStatisticTwoOfClubsWon>(Cards::Contain(won, 2, CardSuit::Clubs));
    AddIfAny<MiscStatisticTenOfDiamondWon>(Cards::Contain(won, 10, CardSuit::Diamonds));
    AddIfAny<MiscStatisticJacksWon>(Cards::CountRank(won, Cards::Jack));
    AddIfAny<MiscStatisticAcesWon>(Cards::CountRank(won, Cards::Ace));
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
