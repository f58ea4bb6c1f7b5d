#pragma once

#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Contexts.h"

// Each counter names the preference that keeps it, and the one that it shared once. `Counters` reads and changes them.

/// Marks the entity of the player's results, which has the twelve counters below.
struct Statistic {
    using Kind = Core<Unique>;
};

struct OfflineGamePlayed {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOfflineGamePlayedKey;
    int value = 0;
};
struct OfflineGameWon {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOfflineGameWonKey;
    int value = 0;
};
struct OfflineWinStreak {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOfflineWinStreakKey;
    int value = 0;
};
struct OfflineBestWinStreak {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOfflineBestWinStreakKey;
    static constexpr auto FormerKey = OfflineWinStreak::Key;
    int value = 0;
};
struct OfflineFlawlessRound {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOfflineFlawlesRoundKey;
    int value = 0;
};
struct OfflineBestScoreDifference {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOfflineBestScoreDifferenceKey;
    int value = 0;
};

struct OnlineGamePlayed {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOnlineGamePlayedKey;
    int value = 0;
};
struct OnlineGameWon {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOnlineGameWonKey;
    int value = 0;
};
struct OnlineWinStreak {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOnlineWinStreakKey;
    int value = 0;
};
struct OnlineBestWinStreak {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOnlineBestWinStreakKey;
    static constexpr auto FormerKey = OnlineWinStreak::Key;
    int value = 0;
};
struct OnlineFlawlessRound {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOnlineFlawlesRoundKey;
    int value = 0;
};
struct OnlineBestScoreDifference {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetStatisticsOnlineBestScoreDifferenceKey;
    int value = 0;
};

/// Marks the entity of the ten counters below.
struct MiscStatistic {
    using Kind = Core<Unique>;
};

struct MiscStatisticAcesWon {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticAcesWonKey;
    int NumberOfTimes = 0;
};
/// The table was swept.
struct MiscStatisticSoors {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticSoorsKey;
    int NumberOfTimes = 0;
};
/// A Jack took a Jack and left the table empty.
struct MiscStatisticSarbazSoors {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticSarbazSoorsKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticJacksWon {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticJacksWonKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfTotalWonClubsCard {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticWonAnyClubsCardKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticTenOfDiamondWon {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticTenOfDiamondsWonKey;
    static constexpr auto FormerKey = PrefsKeys::GetMiscStatisticTwoOfClubWonKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticTwoOfClubsWon {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticTwoOfClubWonKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfDailyRewardsObtained {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticNumberOfDailyRewardsObtainedKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfDailyVideosWatched {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticNumberOfDailyVideosWatchedKey;
    int NumberOfTimes = 0;
};
struct MiscStatisticNumberOfOpenedLootBoxes {
    using Kind = Core<AnyEvent>;
    static constexpr auto Key = PrefsKeys::GetMiscStatisticNumberOfOpenedLootBoxesKey;
    int NumberOfTimes = 0;
};
