#pragma once

#include "Engine/Preferences.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

/// Reads and changes the player's statistics, such as the number of games they have won. Each change is also saved in the preferences.
namespace Counters {

template <class Counter>
concept IsMisc = requires(Counter counter) { counter.NumberOfTimes; };

template <class Counter>
CoreEntity HolderOf()
{
    return IsMisc<Counter> ? core.Holder<MiscStatistic>() : core.Holder<Statistic>();
}

template <class Counter>
int ValueOf()
{
    return ::ValueOf<Counter>(HolderOf<Counter>());
}

template <class Counter>
void Set(int value)
{
    HolderOf<Counter>().template Replace<Counter>(value);
    Preferences::Set(Counter::Key, value);
}

template <class Counter>
void Add(int amount = 1)
{
    Set<Counter>(ValueOf<Counter>() + amount);
}

template <class Counter>
void RaiseTo(int value)
{
    if (value > ValueOf<Counter>())
        Set<Counter>(value);
}

/// Returns the stored count. If the counter has a `FormerKey` and nothing is stored under `Key` yet, copies the value of `FormerKey`
/// first.
template <class Counter>
int MigrateAndLoad()
{
    if constexpr (requires { Counter::FormerKey; })
        if (!Preferences::Has(Counter::Key))
            Preferences::Set(Counter::Key, Preferences::Int(Counter::FormerKey));
    return Preferences::Int(Counter::Key);
}

template <class... Counter>
struct List {
    static void Load() { (HolderOf<Counter>().template Replace<Counter>(MigrateAndLoad<Counter>()), ...); }
    static constexpr auto Size = sizeof...(Counter);
    static std::vector<int> StoredValues() { return {Preferences::Int(Counter::Key)...}; }
    /// Sets the counters to `values`, in the order of the template arguments. `values` must contain at least `Size` numbers.
    static void SetAll(const std::vector<int>& values)
    {
        auto value = values.begin();
        (Set<Counter>(*value++), ...);
    }
};

/// The counters of the `MiscStatistic` entity, in the order in which the user data stores them.
using Misc = List<MiscStatisticAcesWon, MiscStatisticSoors, MiscStatisticSarbazSoors, MiscStatisticJacksWon,
    MiscStatisticNumberOfTotalWonClubsCard, MiscStatisticTenOfDiamondWon, MiscStatisticTwoOfClubsWon,
    MiscStatisticNumberOfDailyRewardsObtained, MiscStatisticNumberOfDailyVideosWatched, MiscStatisticNumberOfOpenedLootBoxes>;

/// A filter for cards that the local player has won.
inline bool IsWonByPlayer(GameEntity card)
{
    const auto* won = card.Find<WonByPlayerCard>();
    return won && won->PlayerId == Seats::LocalId() && card.Has<Card>();
}

} // namespace Counters
