/*
 * Checks a tournament run of five stages, from the fee to the last prize, at two levels. The
 * fixture's tests call the click handlers directly and read the run back as stored text: one
 * "own.rival" score pair for each stage, joined with dashes, where 0.0 is a stage not played yet.
 * The scene tests tap through the real windows and also compare ratings and rewards. In both, a
 * Peer starts its search before the stage is clicked, so that the player is matched with it.
 */
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/TournamentFeature/TournamentRecord.h"
#include "Features/Progress/TournamentFeature/TournamentService.h"
#include "Features/Progress/TournamentFeature/TournamentView.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

namespace {

constexpr auto runKey = "CurrentTournamentData";

class Tournament : public MatchWorld {
protected:
    Tournament()
    {
        // The list of tables is cut down to one mode with id 1, so a stage has no other entry to
        // pick from it.
        auto* quick = new GameModeVeiw(&TablesSevice::instance());
        quick->SetId(1);
        TablesSevice::instance().table = {quick};
    }

    QString Record() const { return server.PlayFab().UserData(server.MyPlayFabId()).value(runKey); }
    void Store(const QHash<QString, QString>& data) const { server.PlayFab().SetUserData(server.MyPlayFabId(), data); }

    /// Clicks the tournament button. Returns a letter for each stage: "W" if won, "L" if lost, ">" if it is next, or "." otherwise.
    QString Open()
    {
        auto& view = TournamentView::instance();
        Step();
        InputService::OnMenuTournamentClicked();
        RunFor(0.5f);
        QString ladder;
        // Rows come last stage first, so each letter goes to the front and the result reads from
        // the first stage on. isWon must be tested before isPlayed, or a won stage that is also
        // marked as played would show as L.
        for (const auto& row : view.Stages()->All())
            ladder.prepend(row["isWon"].toBool() ? 'W' : row["isPlayed"].toBool() ? 'L' : row["isNext"].toBool() ? '>' : '.');
        return ladder;
    }
    static auto Phase() { return TournamentView::instance().CurrentPhase(); }
};

} // namespace

TEST_F(Tournament, FiveWinsPayEveryPrizeForOneFee)
{
    const auto before = Coins();
    Open();
    InputService::OnStartNewTournamentClicked();
    RunFor(0.5f);
    for (int stage = 0; stage < 5; ++stage) {
        // For stage 2 the expected text is "WW" plus ">", padded to "WW>..".
        ASSERT_EQ(Open(), (QString(stage, 'W') + '>').leftJustified(5, '.'));
        Peer rival(QString("B%1").arg(stage), Port());
        rival.Search();
        RunUntil([&] { return rival.IsInRoom(); });
        TournamentView::ClickStage(stage);
        ASSERT_TRUE(RunUntil([] { return Seats::IdInTurn() != 0; }, 15));
        // Vanishing once the first turn has begun hands over the stage, which is then recorded as
        // 20.0. No match has to be played out.
        rival.Vanish();
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    }
    EXPECT_EQ(Open(), "WWWWW");
    EXPECT_EQ(Phase(), TournamentView::Won);
    EXPECT_EQ(Record(), "20.0-20.0-20.0-20.0-20.0");
    // The 2000 fee is taken once and the five prizes add up to 31000, so the whole run gains
    // 29000.
    EXPECT_EQ(Coins(), before - 2000 + 31'000);

    InputService::OnResetTournamentClicked();
    RunFor(0.5f);
    EXPECT_EQ(Phase(), TournamentView::Offered);
    InputService::OnStartNewTournamentClicked();
    RunFor(0.5f);
    EXPECT_EQ(Open(), ">....");
}

TEST_F(Tournament, ADrawnStageKeepsItsScores)
{
    Store({{runKey, "0.0-0.0-0.0-0.0-0.0"}});
    Open();
    Peer rival("B1", Port());
    rival.Search();
    RunUntil([&] { return rival.IsInRoom(); });
    TournamentView::ClickStage(0);
    ASSERT_TRUE(RunUntil([] { return Seats::IdInTurn() != 0; }, 15));
    // Both seats get the same total, which ends the match level. It must be stored as 10.10 and
    // not be turned into a win or a loss.
    for (const auto seat : {1, 2})
        Seats::SeatOf(seat).Replace<TotalScore>(10);
    ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    EXPECT_EQ(Record(), "10.10-0.0-0.0-0.0-0.0");
}

TEST_F(Tournament, TheRecordDecidesWhetherTheRunContinues)
{
    // A draw counts as won, so 9.9 gives W. Without PlusAccount the first loss ends the run. With
    // it one loss is forgiven, so 18.7-7.18 gives "WL>..", and a second loss ends the run. A loss
    // in the fifth stage ends it in any case, because no stage is left to go on to.
    const struct {
        const char* Record;
        bool IsPlus;
        const char* Ladder;
        TournamentView::Phase Phase;
    } cases[] = {
        {"9.9-0.0-0.0-0.0-0.0", false, "W>...", TournamentView::Running},
        {"18.7-7.18-0.0-0.0-0.0", false, "WL...", TournamentView::Lost},
        {"18.7-7.18-0.0-0.0-0.0", true, "WL>..", TournamentView::Running},
        {"18.7-7.18-0.20-0.0-0.0", true, "WLL..", TournamentView::Lost},
        {"18.7-18.7-18.7-18.7-7.18", true, "WWWWL", TournamentView::Lost},
    };
    for (const auto& run : cases) {
        Store({{runKey, run.Record}});
        core.Set<PlusAccount>(run.IsPlus);
        EXPECT_EQ(Open(), run.Ladder);
        EXPECT_EQ(Phase(), run.Phase) << run.Record;
    }
}

TEST_F(Tournament, InvalidStartsChangeNothing)
{
    const QString run = "18.7-0.0-0.0-0.0-0.0";
    Store({{runKey, run}});
    // Starting a run writes a new record, so the start must be ignored as long as the client has
    // not been able to read whether a run exists.
    server.Fail("GetUserData", Local::Failure::Error(), 1);
    Open();
    InputService::OnStartNewTournamentClicked();
    RunFor(0.5f);
    EXPECT_EQ(Record(), run) << "A run that could not be read is not overwritten.";

    Open();
    // The record makes stage 1 the next one, so a click on stage 2 is out of turn. The click on
    // stage 1 is in turn, but the Ridad game type rules it out.
    TournamentView::ClickStage(2);
    core.Replace<GameType>(TypeOfGame::Ridad);
    TournamentView::ClickStage(1);
    Step(2);
    EXPECT_FALSE(core.Has<TournamentGameInProgress>());

    // The mark of a tournament game must not survive on table 102, or that game's result could end
    // up in the run.
    auto* friends = new GameModeVeiw;
    friends->SetId(102);
    core.Replace<TournamentGameInProgress>(0);
    core.Replace<CurrentTable>(friends);
    Step();
    EXPECT_FALSE(core.Has<TournamentGameInProgress>());
}

TEST_F(Tournament, AnInterruptedStageIsLostDespiteFailedWrites)
{
    // The mark names a stage although no run is stored. Loading has to end all the same.
    Store({{"TournamentGameInProgress", "1"}});
    Restart();
    RunFor(3);
    EXPECT_FALSE(core.Is<TournamentLoading>()) << "There is no run to write to.";

    // Stages count from 0, so mark 1 points at 20.3. A score that is already there wins over the
    // mark.
    Store({{runKey, "18.7-20.3-0.0-0.0-0.0"}, {"TournamentGameInProgress", "1"}});
    Restart();
    RunFor(7);
    EXPECT_EQ(Record(), "18.7-20.3-0.0-0.0-0.0") << "That stage is over.";

    // Only the first stage has a score, so the mark turns the second into a 0.20 loss and the
    // others are filled up with 0.0. Writes to both PlayFab and Nakama fail at first: the phase
    // must be Lost regardless, and the record follows once writes work again.
    Store({{runKey, "18.7"}, {"TournamentGameInProgress", "1"}});
    server.Fail("UpdateUserData", Local::Failure::Error());
    server.Fail("/v2/storage", Local::Failure::Error());
    Restart();
    RunFor(7);
    Open();
    EXPECT_EQ(Phase(), TournamentView::Lost);
    server.StopFailing();
    RunFor(10);
    EXPECT_EQ(Record(), "18.7-0.20-0.0-0.0-0.0");

    Open();
    InputService::OnResetTournamentClicked();
    RunFor(0.5f);
    InputService::OnStartNewTournamentClicked();
    RunFor(0.5f);
    // The stage number has to be in place before it is marked as begun. The five seconds let the
    // writes arrive before PlayFab starts to refuse requests.
    core.Replace<TournamentGameInProgress>(0);
    TournamentRecord::MarkStageAsBegun();
    RunFor(5);
    server.Fail("/Client/", Local::Failure::Refusal());
    Restart();
    RunFor(7);
    Open();
    EXPECT_EQ(Phase(), TournamentView::Lost) << "Nakama alone has logged him in";
}

TEST(TournamentScene, AStageCanBePlayedByTouchAndChangesTheRatings)
{
    const FreshDevice device;
    TestServer server;
    // A fixed deck and opener make the match repeatable, which is what allows exact scores and
    // ratings below.
    server.Rooms().FixedDeck = ReferenceDeck();
    server.Rooms().FixedOpener = 1;
    server.PlayFab().SetStatistics(
        server.MyPlayFabId(), {{"MMRS5", 1003}, {"MMRS5_V3", 1003}, {"WeeklyMMR_V3", 120}, {"Gem", 80}, {"CurrentLevel", 7}, {"XP", 440}});
    Stage stage({540, 960});
    ASSERT_TRUE(stage.GoToMenu());
    FakeAds fakeAds(stage);
    const auto tap = [&](const QString& name) {
        EXPECT_TRUE(stage.Tap(name)) << qPrintable(name);
        stage.RunFor(1);
    };
    tap("Bonuses");
    tap("double for gems");
    // An unopened envelope of the daily reward must not hide the message about a purchase.
    core.Set<BoostedDailyRewardAvailable>();
    tap("boost-7");
    tap("Great");
    EXPECT_TRUE(core.Is<DoubleMMRBouns>() && core.Has<BoostedAccount>());

    tap("Open the tournament");
    EXPECT_TRUE(stage.Find("Fee: 2000 coins"));
    tap("Start");
    Peer rival("B2", server.Port(Local::Ports::Rooms));
    rival.Search();
    stage.RunFor(1);
    tap("Play the stage");
    // This predicate also plays the game: RunUntil polls it, and each call taps towards a move
    // until there is a winner.
    const auto isOver = [&] {
        OnlinePlayer::TapTowardsMove();
        return game.Count<Winner>() > 0;
    };
    ASSERT_TRUE(stage.RunUntil(isOver, 200));
    stage.RunFor(4);
    EXPECT_TRUE(stage.Find("Rating 993") && stage.Find("Level up!"));
    EXPECT_EQ(ValueOf<WeeklyMMR>(), 104);
    tap("Get half back");
    ASSERT_TRUE(fakeAds.WatchVideo());
    ASSERT_TRUE(stage.RunUntil(OnlinePlayer::IsIdleAtMenu, 30));
    stage.RunFor(3);
    const auto stored = server.PlayFab().Statistics(server.MyPlayFabId());
    // The loss cost 16 weekly points, from 120 to 104. Half of them, 8, come back for the video,
    // which gives 112, while MMRS5 is stored at the 1003 it began with.
    EXPECT_EQ(std::pair(stored["MMRS5"], stored["WeeklyMMR_V3"]), std::pair(1003, 112));

    tap("Open the tournament");
    EXPECT_TRUE(stage.Find("This run is over"));
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())[runKey], "7.18-0.0-0.0-0.0-0.0");
}

TEST(TournamentScene, AllFiveStagesCanBeWonByTouch)
{
    const FreshDevice device;
    TestServer server;
    server.Rooms().FixedDeck = ReferenceDeck();
    server.Rooms().FixedOpener = 1;
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"MMRS5", 480}, {"MMRS5_V3", 480}, {"Credit", 5000}});
    Stage stage({540, 960});
    // At 1/20 second a frame, one second takes 20 frames, which keeps five full matches
    // affordable.
    stage.FrameLength = 1 / 20.f;
    ASSERT_TRUE(stage.GoToMenu());
    stage.RunFor(12);
    core.Replace<CurrentDailyChallengeMode>(DailyChallengeMode::Grab1Level);
    const auto tap = [&](const QString& name) {
        EXPECT_TRUE(stage.Tap(name)) << qPrintable(name);
        stage.RunFor(1);
    };
    const auto isOver = [&] {
        OnlinePlayer::TapTowardsMove();
        return game.Count<Winner>() > 0;
    };
    tap("Open the tournament");
    tap("Start");
    for (int id = 0; id < TournamentService::Stages; ++id) {
        Peer rival(QString("B%1").arg(id), server.Port(Local::Ports::Rooms));
        // With the rival in seat 2 the same deck and opener give the player an 18.7 win, where the
        // test above ends in 7.18.
        rival.WantedSeat = 2;
        rival.Search();
        stage.RunFor(1);
        tap("Play the stage");
        ASSERT_TRUE(stage.RunUntil(isOver, 200));
        ASSERT_TRUE(stage.RunUntil(OnlinePlayer::IsIdleAtMenu, 30));
        stage.RunFor(3);
        // Windows left over from the match could cover the menu button. Each round ends with the
        // tournament open again, as the next tap on "Play the stage" needs it.
        Windows::CloseAll();
        stage.RunFor(1);
        tap("Open the tournament");
    }
    EXPECT_TRUE(stage.Find("You are the champion!") && stage.Find("Total prizes: 31000 coins"));
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())[runKey], "18.7-18.7-18.7-18.7-18.7");
    EXPECT_EQ(ValueOf<CurrentDailyChallengeStep>(), 1);
    // Two wins are worth 22 and three are worth 19: 480 + 44 + 57 = 581. The client, PlayFab and
    // the Nakama leaderboard must all agree on it.
    EXPECT_EQ(ValueOf<MMRS5>(), 480 + 2 * 22 + 3 * 19);
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["MMRS5"], ValueOf<MMRS5>());
    EXPECT_EQ(server.Nakama().Score("Charbarg_MMRS5_V3", server.MyNakamaId()), ValueOf<MMRS5>());
    tap("Finish");
    EXPECT_TRUE(stage.Find("Start"));

    Windows::CloseAll();
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("My division"));
    core.Replace<MyBorders>(1);
    stage.RunFor(0.1f);
    EXPECT_FALSE(stage.Find("My division"));
}
