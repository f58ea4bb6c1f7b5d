#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/StatisticFeature/StatisticFeature.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

namespace {

struct OfflineResults {
    using Played = OfflineGamePlayed;
    using Won = OfflineGameWon;
    using Streak = OfflineWinStreak;
    using BestStreak = OfflineBestWinStreak;
    using Flawless = OfflineFlawlessRound;
    using BestMargin = OfflineBestScoreDifference;

    static bool IsTable(GameEntity) { return GameModes::CurrentMode() == GameMode::OfflineMatch; }
    static bool IsWalkover(GameEntity) { return false; }
};

struct OnlineResults {
    using Played = OnlineGamePlayed;
    using Won = OnlineGameWon;
    using Streak = OnlineWinStreak;
    using BestStreak = OnlineBestWinStreak;
    using Flawless = OnlineFlawlessRound;
    using BestMargin = OnlineBestScoreDifference;

    static bool IsTable(GameEntity) { return GameModes::IsStrangersTable(); }
    /// The opponent left before the winner had a point: the game is neither played nor won.
    static bool IsWalkover(GameEntity winner) { return Tallies::Of<TotalScore>(winner) + Tallies::Of<CurrentScore>(winner) <= 0; }
};

/// The same systems keep either set of results.
template <class Of>
struct ResultsFeature : Feature {
    /// The device alone counts these.
    using Records = Counters::List<typename Of::Streak, typename Of::BestStreak, typename Of::Flawless, typename Of::BestMargin>;

    ResultsFeature() : Feature("ResultsFeature")
    {
        AtStart<LoadStatisticsSystem>();
        // A new installation has read them in the user data.
        React<Removed<RecievePlayfabUserData>, Records::Load>();
        React<Added<RoundFinish>, CreateAndSaveStatisticsFlawlessSystem>(Of::IsTable);
        React<Added<StartGame>, CreateAndSaveStatisticsGamePlayedSystem>(Of::IsTable);
        React<Added<Winner>, CreateAndSaveStatisticsScoresSystem>(IsWinnerAtTable);
        React<Added<Winner>, CreateAndUpdateWinStreakSystem>(IsWinnerAtTable);
        React<Added<typename Of::Streak>, CreateAndSaveStatisticsWinStreakSystem>();
        React<Added<typename Of::Played>, SaveCorrectionSystem<typename Of::Played>>();
        React<Added<typename Of::Won>, SaveCorrectionSystem<typename Of::Won>>();
    }

    static GameEntity Mine() { return Seats::Of(Seats::Local()); }
    static GameEntity Theirs() { return Seats::Of(Seats::Other(Seats::Local())); }
    static bool IsWinnerAtTable(GameEntity seat) { return seat.Is<Winner>() && Of::IsTable(seat); }

    static void LoadStatisticsSystem()
    {
        core.Set<Statistic>();
        Counters::List<typename Of::Played, typename Of::Won>::Load();
        Records::Load();
    }

    static void CreateAndSaveStatisticsFlawlessSystem()
    {
        const CurrentScore* mine = Mine().template Find<CurrentScore>();
        const CurrentScore* theirs = Theirs().template Find<CurrentScore>();
        if (mine && theirs && mine->Score > 0 && theirs->Score == 0)
            Counters::Add<typename Of::Flawless>();
    }

    static void CreateAndSaveStatisticsGamePlayedSystem() { Counters::Add<typename Of::Played>(); }

    static void CreateAndSaveStatisticsScoresSystem(GameEntity winner)
    {
        if (winner != Mine() || !winner.Has<TotalScore>() || !Theirs().template Has<TotalScore>())
            return;
        if (Of::IsWalkover(winner))
            Counters::Add<typename Of::Played>(-1);
        else
            Counters::Add<typename Of::Won>();
        Counters::RaiseTo<typename Of::BestMargin>(Tallies::Of<TotalScore>(winner) - Tallies::Of<TotalScore>(Theirs()));
    }

    /// Where both seats are marked as winners, the player has won.
    static void CreateAndUpdateWinStreakSystem(GameEntity winner)
    {
        if (!Mine().template Is<Winner>())
            Counters::Set<typename Of::Streak>(0);
        else if (winner == Mine() && !Of::IsWalkover(winner))
            Counters::Add<typename Of::Streak>();
    }

    static void CreateAndSaveStatisticsWinStreakSystem()
    {
        Counters::RaiseTo<typename Of::BestStreak>(Counters::ValueOf<typename Of::Streak>());
    }

    /// The back ends change the component alone.
    template <class Counter>
    static void SaveCorrectionSystem()
    {
        Preferences::Set(Counter::Key, Counters::ValueOf<Counter>());
    }
};

} // namespace

MainStatisticsFeature::MainStatisticsFeature() : Feature("MainStatisticsFeature")
{
    Add(ResultsFeature<OfflineResults>());
    Add(ResultsFeature<OnlineResults>());
}
