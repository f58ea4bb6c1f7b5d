#pragma once

#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Contexts.h"

// This file defines counters, such as the number of games that the player has won. Each counter is stored in the preference `Key`. Some
// counters have a `FormerKey`, under which older versions stored them. Use the functions in `Counters.h` to read and change counters.

template <const char* const& PrefsKey>
struct PlayerResult {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKey;
    int value = 0;
};
template <const char* const& PrefsKey>
struct PlayerCount {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKey;
    int NumberOfTimes = 0;
};

/// Marks the entity that has the twelve `PlayerResult` counters.
struct Statistic {
    using Kind = Core<Unique>;
};

struct OfflineGamePlayed : PlayerResult<PrefsKeys::GetStatisticsOfflineGamePlayedKey> { };
struct OfflineGameWon : PlayerResult<PrefsKeys::GetStatisticsOfflineGameWonKey> { };
struct OfflineWinStreak : PlayerResult<PrefsKeys::GetStatisticsOfflineWinStreakKey> { };
struct OfflineBestWinStreak : PlayerResult<PrefsKeys::GetStatisticsOfflineBestWinStreakKey> {
    static constexpr auto FormerKey = OfflineWinStreak::Key;
};
struct OfflineFlawlessRound : PlayerResult<PrefsKeys::GetStatisticsOfflineFlawlesRoundKey> { };
struct OfflineBestScoreDifference : PlayerResult<PrefsKeys::GetStatisticsOfflineBestScoreDifferenceKey> { };

struct OnlineGamePlayed : PlayerResult<PrefsKeys::GetStatisticsOnlineGamePlayedKey> { };
struct OnlineGameWon : PlayerResult<PrefsKeys::GetStatisticsOnlineGameWonKey> { };
struct OnlineWinStreak : PlayerResult<PrefsKeys::GetStatisticsOnlineWinStreakKey> { };
struct OnlineBestWinStreak : PlayerResult<PrefsKeys::GetStatisticsOnlineBestWinStreakKey> {
    static constexpr auto FormerKey = OnlineWinStreak::Key;
};
struct OnlineFlawlessRound : PlayerResult<PrefsKeys::GetStatisticsOnlineFlawlesRoundKey> { };
struct OnlineBestScoreDifference : PlayerResult<PrefsKeys::GetStatisticsOnlineBestScoreDifferenceKey> { };

/// Marks the entity that has the ten `PlayerCount` counters.
struct MiscStatistic {
    using Kind = Core<Unique>;
};

struct MiscStatisticAcesWon : PlayerCount<PrefsKeys::GetMiscStatisticAcesWonKey> { };
/// The number of sweeps, except those counted in `MiscStatisticSarbazSoors`.
struct MiscStatisticSoors : PlayerCount<PrefsKeys::GetMiscStatisticSoorsKey> { };
/// The number of sweeps in Charbarg and Ridad in which a Jack captured a single Jack.
struct MiscStatisticSarbazSoors : PlayerCount<PrefsKeys::GetMiscStatisticSarbazSoorsKey> { };
struct MiscStatisticJacksWon : PlayerCount<PrefsKeys::GetMiscStatisticJacksWonKey> { };
struct MiscStatisticNumberOfTotalWonClubsCard : PlayerCount<PrefsKeys::GetMiscStatisticWonAnyClubsCardKey> { };
struct MiscStatisticTenOfDiamondWon : PlayerCount<PrefsKeys::GetMiscStatisticTenOfDiamondsWonKey> {
    static constexpr auto FormerKey = PrefsKeys::GetMiscStatisticTwoOfClubWonKey;
};
struct MiscStatisticTwoOfClubsWon : PlayerCount<PrefsKeys::GetMiscStatisticTwoOfClubWonKey> { };
struct MiscStatisticNumberOfDailyRewardsObtained : PlayerCount<PrefsKeys::GetMiscStatisticNumberOfDailyRewardsObtainedKey> { };
struct MiscStatisticNumberOfDailyVideosWatched : PlayerCount<PrefsKeys::GetMiscStatisticNumberOfDailyVideosWatchedKey> { };
struct MiscStatisticNumberOfOpenedLootBoxes : PlayerCount<PrefsKeys::GetMiscStatisticNumberOfOpenedLootBoxesKey> { };
