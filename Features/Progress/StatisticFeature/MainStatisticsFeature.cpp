/*
 * Keeps the player's counts of games and wins, their streaks, flawless rounds and best margins.
 * The same set of systems exists twice, once for offline and once for online games, each with its
 * own counters. Table events change the counters through `Counters`, which also saves them, and a
 * changed streak in turn updates the best streak.
 */
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/StatisticFeature/StatisticFeature.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

namespace {

/// Counts the results of either online or offline games.
template <bool isOnline, class Played, class Won, class Streak, class BestStreak, class Flawless, class BestMargin>
struct ResultsFeature : Feature {
    /// Counters for which the back ends have no statistics.
    using Records = Counters::List<Streak, BestStreak, Flawless, BestMargin>;

    ResultsFeature() : Feature("ResultsFeature")
    {
        AtStart<LoadStatisticsSystem>();
        // Received user data can replace these counters in the preferences, so they must be loaded again.
        using UserDataReceived = Removed<RecievePlayfabUserData>;
        React<UserDataReceived, Records::Load>();
        React<Added<RoundFinish>, CreateAndSaveStatisticsFlawlessSystem>(IsCountedTable);
        React<Added<StartGame>, CreateAndSaveStatisticsGamePlayedSystem>(IsCountedTable);
        React<Added<Winner>, CreateAndSaveStatisticsScoresSystem>(IsCountedWinner);
        React<Added<Winner>, CreateAndUpdateWinStreakSystem>(IsCountedWinner);
        // Also runs when the streak is loaded or reset to 0. This does no harm, because `RaiseTo`
        // ignores values that aren't higher.
        React<Added<Streak>, CreateAndSaveStatisticsWinStreakSystem>();
        // Code that replaces these two counters directly bypasses the saving in `Counters::Set`,
        // so they are saved here as well. After `Counters::Set`, this only writes the same value
        // again.
        React<Added<Played>, SaveValueFromServerSystem<Played>>();
        React<Added<Won>, SaveValueFromServerSystem<Won>>();
    }

    static bool IsCountedTable(GameEntity)
    {
        return isOnline ? GameModes::IsStrangersTable() : GameModes::CurrentMode() == GameMode::OfflineMatch;
    }
    static bool IsCountedWinner(GameEntity seat) { return seat.Is<Winner>() && IsCountedTable(seat); }

    // An online win without a single point is treated as the opponent having left. Offline this is
    // always false, so such a win counts normally.
    static bool HasOpponentLeftBeforeAnyPoint(GameEntity winner)
    {
        const auto points = Tallies::TallyOf<TotalScore>(winner) + Tallies::TallyOf<CurrentScore>(winner);
        return isOnline && points <= 0;
    }

    static void LoadStatisticsSystem()
    {
        // Must come first, because the loads below put their counters on the entity that has
        // `Statistic`.
        core.Set<Statistic>();
        // Kept apart from `Records`, which alone is loaded again when user data has been received.
        Counters::List<Played, Won>::Load();
        Records::Load();
    }

    static void CreateAndSaveStatisticsFlawlessSystem()
    {
        const auto round = RatedMatch::RoundScores();
        // A round of 7:0 counts, but 7:2 and 0:0 don't.
        const auto isFlawless = round && round->Mine > 0 && round->Theirs == 0;
        if (isFlawless)
            Counters::Add<Flawless>();
    }

    static void CreateAndSaveStatisticsGamePlayedSystem() { Counters::Add<Played>(); }

    static void CreateAndSaveStatisticsScoresSystem(GameEntity winner)
    {
        const auto totals = RatedMatch::TotalScores();
        const auto hasPlayerWon = winner == Seats::SeatOf(Seats::LocalId());
        // The system runs for each winning seat, so an opponent who is marked as a winner must not
        // change these counters.
        if (!hasPlayerWon || !totals)
            return;
        // The start of the game has already added 1 to `Played`. Adding -1 takes the game back
        // out: 40 becomes 41 at the start and 40 again here.
        constexpr int undoCountAtStart = -1;
        if (HasOpponentLeftBeforeAnyPoint(winner))
            Counters::Add<Played>(undoCountAtStart);
        else
            Counters::Add<Won>();
        // Only a larger margin is stored: after 62:41, a best of 15 becomes 21, while a best of 30
        // stays.
        Counters::RaiseTo<BestMargin>(totals->Mine - totals->Theirs);
    }

    /// Counts consecutive wins. If the player has left the application during the match, the opponent may be marked as a winner too. The
    /// player's win still counts.
    static void CreateAndUpdateWinStreakSystem(GameEntity winner)
    {
        const GameEntity player = Seats::SeatOf(Seats::LocalId());
        // Checks the player's seat rather than `winner`, so the opponent's mark doesn't reset the
        // streak if the player is a winner too. The streak then grows only in the run for the
        // player's own seat, which avoids counting twice. A win without any points leaves it
        // unchanged.
        if (!player.Is<Winner>())
            Counters::Set<Streak>(0);
        else if (winner == player && !HasOpponentLeftBeforeAnyPoint(winner))
            Counters::Add<Streak>();
    }

    static void CreateAndSaveStatisticsWinStreakSystem() { Counters::RaiseTo<BestStreak>(Counters::ValueOf<Streak>()); }

    template <class Counter>
    static void SaveValueFromServerSystem()
    {
        Preferences::Set(Counter::Key, Counters::ValueOf<Counter>());
    }
};

} // namespace

MainStatisticsFeature::MainStatisticsFeature() : Feature("MainStatisticsFeature")
{
    // The counters must follow the order of the template parameters. They are all plain types to
    // the template, so swapping two of the same kind would compile and mix up their values.
    Add(ResultsFeature<false, OfflineGamePlayed, OfflineGameWon, OfflineWinStreak, OfflineBestWinStreak, OfflineFlawlessRound,
        OfflineBestScoreDifference>());
    Add(ResultsFeature<true, OnlineGamePlayed, OnlineGameWon, OnlineWinStreak, OnlineBestWinStreak, OnlineFlawlessRound,
        OnlineBestScoreDifference>());
}
