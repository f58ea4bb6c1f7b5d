/*
 * Checks how matches, purchases and the calendar change the season's rating, the weekly rating,
 * the experience and the boosts. `Rating` plays simulated matches by writing the scores straight
 * into the seats. `RatingOnline` works with a test server whose requests can be made to fail, and
 * compares the boards of PlayFab and Nakama with the values on the device. A change is a component
 * created in `core`, which the systems book locally and then upload to both back ends. The rule
 * behind most cases is that each change counts exactly once, whatever fails or restarts in
 * between.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/BounsView.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/TestServer.h"

namespace {

class Rating : public World {
protected:
    // Starts a match at this table without finishing it. After the three steps the match's stake
    // is already charged and saved, which the test of a killed match relies on.
    void Begin(int tableId)
    {
        auto* table = new GameModeVeiw;
        table->SetId(tableId);
        core.Replace<CurrentTable>(table);
        game.Create<StartGame>();
        Step(3);
    }

    /// Starts a match at this table and ends it with these scores. The player has seat 2.
    void Play(int tableId, int mine, int theirs)
    {
        Begin(tableId);
        game.Replace<Self>(2);
        for (const auto id : {1, 2}) {
            // The start of the game may have created this seat already. A second player with the
            // same id would be ambiguous, so one is created just where it is missing.
            const auto seat = Seats::SeatOf(id) ? Seats::SeatOf(id) : game.Create<Player>(id);
            seat.Replace<CurrentScore>(id == 2 ? mine : theirs).Replace<TotalScore>(0);
        }
        // Equal scores would make seat 1 the winner.
        Seats::SeatOf(mine > theirs ? 2 : 1).Set<Winner>();
        Step(3);
    }
};

class RatingOnline : public OnlineWorld {
protected:
    // Waits until the back end has accepted the login and the weekly rating is there. The six
    // seconds after that leave time for the synchronization that a login starts.
    void LogIn()
    {
        ASSERT_TRUE(RunUntil([] { return core.Holder<Backend>().Has<BackendAuthenticate>() && core.Has<WeeklyMMR>(); }));
        RunFor(6);
    }
    // Both changes are created before the next step, so they are booked together. Nothing is sent
    // until the caller lets time pass.
    void Change(int season, int week)
    {
        core.Create<MMRUpdater>(season);
        core.Create<WeeklyMMRUpdater>(week);
    }
    /// Returns the season's and the week's rating on PlayFab, then those on Nakama.
    std::vector<qint64> Boards()
    {
        // The back ends use different names for the same boards. A player without a score on
        // Nakama counts as 0.
        const auto playFab = server.PlayFab().Statistics(server.MyPlayFabId());
        const auto nakama = [&](const QString& name) { return server.Nakama().Score("Charbarg_" + name, server.MyNakamaId()).value_or(0); };
        return {playFab["MMRS5"], playFab["WeeklyMMR_V3"], nakama("MMRS5_V3"), nakama("WeeklyMMR_V3")};
    }
};

} // namespace

TEST_F(Rating, LeaguesFollowTheRating)
{
    using enum RankMode;
    // A division spans 100 points and a league five divisions, and an exact multiple of 100 still
    // belongs to the lower division. So 500 is division 5 with 100 points, and 501 starts Silver.
    // For 2,499 the result is the 25th division, Master 5, with 2,499 - 2,400 = 99 points. From
    // 2,500 on, the place on the server replaces the division.
    const std::pair<int, Leagues::Standing> cases[] = {{-20, {Bronze, 1, 0}}, {100, {Bronze, 1, 100}}, {101, {Bronze, 2, 1}},
        {500, {Bronze, 5, 100}}, {501, {Silver, 1, 1}}, {2499, {Master, 5, 99}}, {2500, {AllStars, 37, 0}}};
    Step();
    core.Replace<MyPositionOnServer>(37);
    for (const auto& [rating, standing] : cases) {
        core.Replace<MMRS5>(rating);
        Step(2);
        const auto rank = core.Get<MyRankMode>();
        EXPECT_EQ((Leagues::Standing{rank.Mode, rank.Division, Leagues::StandingOf(core.Get<MMRS5>().value).PointsInDivision}), standing)
            << rating;
        // The saved rating has a lower limit of 0, although the component accepts -20.
        EXPECT_EQ(Preferences::Int("MMRS5"), std::max(0, rating));
    }
}

TEST_F(Rating, AMatchChangesBothRatingsAndTheExperience)
{
    constexpr int quick = 1, visible = 4, tenPercent = 5, friends = 102;
    const auto nothing = [] { };
    const auto plus = [] { core.Set<PlusAccount>(); };
    const auto boost = [] { core.Replace<BoostedAccount>(1); };
    const auto twice = [] { core.Set<DoubleMMRBouns>(); };
    const auto shield = [] { core.Set<ShieldMMRBouns>(); };
    const auto beginner = [] { core.Replace<MMRS5>(99), core.Replace<WeeklyMMR>(9), core.Replace<Xp>(0); };
    // The winner's experience before any extras. The loser gets a quarter of it. The factors in
    // the table are integer operations from left to right, so their order decides how the result
    // is rounded.
    const auto win = [](int score) { return 2 * (score + ExperienceService::RoundFinishXp); };
    // Unless `Arrange` changes this, each match starts with a rating of 1,000, a weekly rating of 100, and level 20.
    const struct {
        int Table, Mine, Theirs;
        std::function<void()> Arrange;
        // The net changes in the rating, the weekly rating and the experience, in the order of
        // `values`.
        std::array<int, 3> Gains;
        // Whether a doubling or a shield is still active after the match and a restart.
        bool KeepsBonus = false;
        /// The progress of the quest for the weekly rating, if it is higher than the gain in that rating.
        int Collected = 0;
    } cases[] = {
        {quick, 18, 7, nothing, {19, 10, win(18)}},
        {quick, 7, 18, nothing, {-5, -10, win(18) / 4}},
        {tenPercent, 0, 25, nothing, {-13, -10, win(25) / 4 * 11 / 10}},
        {quick, 10, 3, nothing, {11, 11, win(10)}},
        {quick, 7, 18, beginner, {5, 10, 125}},
        {quick, 18, 7, [] { core.Replace<MMRS5>(1500); }, {17, 10, win(18)}},
        {quick, 7, 18, [] { core.Replace<MMRS5>(1490); }, {-7, -10, win(18) / 4}},
        {quick, 18, 7, plus, {20, 11, win(18) * 6 / 5}},
        {tenPercent, 18, 7, [&] { plus(), boost(); }, {30, 14, win(18) * 6 / 5 * 11 / 10 * 2}},
        {tenPercent, 18, 7, twice, {52, 22, win(18) * 11 / 10}},
        {quick, 7, 18, [&] { twice(), shield(); }, {0, 0, win(18) / 4}},
        {quick, 18, 7, [] { core.Replace<WeeklyMMR>(50); }, {19, 20, win(18)}},
        {quick, 7, 18, [&] { twice(), core.Replace<WeeklyMMR>(12); }, {-10, 0, win(18) / 4}, false, 20},
        {quick, 3, 2, twice, {8, 8, win(3)}, true},
        {quick, 18, 7, [&] { twice(), core.Destroy<WeeklyMMR>(), game.Set<DeactivateBonusInMatch>(); }, {38, 0, win(18)}},
        {quick, 18, 7, [] { core.Replace<BP2Boost>(20); }, {22, 10, win(18)}},
        {quick, 7, 18, [&] { shield(), core.Replace<BP2Boost>(40); }, {0, 0, win(18) / 4}},
        {visible, 18, 7, twice, {0, 0, win(18) * 21 / 20}, true},
        {friends, 18, 7, nothing, {0, 0, 0}},
    };
    const auto values = [] { return std::array{ValueOf<MMRS5>(), ValueOf<WeeklyMMR>(), ValueOf<Xp>()}; };
    for (int row = 0; const auto& match : cases) {
        SCOPED_TRACE(row++);
        // Each row starts from an empty device. Otherwise a bonus or a boost from the row before
        // would change its result.
        Preferences::DeleteAll();
        Restart();
        Step();
        // The defaults come before `Arrange`, which can then override them.
        core.Replace<MMRS5>(1000), core.Replace<WeeklyMMR>(100), core.Replace<Xp>(20 * 500);
        match.Arrange();
        const auto quest = core.Create<BP2Quest>(0, 0, BP2QuestType::WeeklyMMRCollect, 99, 0).Add<BP2QuestProgress>(0);
        // Read before the match begins, so the stake charged at its start is part of the
        // difference.
        const auto before = values();
        Play(match.Table, match.Mine, match.Theirs);
        const auto after = values();
        EXPECT_EQ((std::array{after[0] - before[0], after[1] - before[1], after[2] - before[2]}), match.Gains);
        // A loss does not reduce the quest: for a change of -10 the larger value is 0. In the row
        // that starts with a weekly rating of 12, the rating does not change at all, but the quest
        // still advances by 20.
        EXPECT_EQ(quest.Get<BP2QuestProgress>().value, std::max(match.Collected, match.Gains[1])) << "the stake that comes back is no gain";
        // The restart shows what was saved. A used bonus must not come back, and an unused one
        // must not disappear.
        Restart();
        Step();
        EXPECT_EQ(core.Is<DoubleMMRBouns>() || core.Is<ShieldMMRBouns>(), match.KeepsBonus);
    }
}

TEST_F(Rating, AKilledMatchCostsItsStakeForGood)
{
    constexpr int quick = 1;
    const auto afterRestart = [&] {
        Restart();
        Step();
        return ValueOf<MMRS5>();
    };
    Step();
    // Ending the application during the match costs 5 points: 1,490 - 5 = 1,485. The complete
    // match that follows is lost and costs 7 more, which gives 1,478. The first stake is never
    // returned.
    core.Replace<MMRS5>(1490);
    Begin(quick);
    EXPECT_EQ(afterRestart(), 1485);
    Play(quick, 7, 18);
    EXPECT_EQ(afterRestart(), 1478);
}

TEST_F(Rating, EachGainedLevelIsAnnouncedAndSaved)
{
    Step();
    int levelUps = 0;
    const auto listener = core.Listen<Added<LevelUpReward>>([&] { ++levelUps; });
    // A level takes 500 points, so 1,005 points are two levels and 5 points on the bar. Both
    // levels are announced, although they come in one update.
    core.Create<ExperienceUpdater>(1005);
    Step(2);
    EXPECT_EQ(levelUps, 2);
    EXPECT_EQ(core.Holder<Xp>().Get<PreviousLevel>().value, 0);
    Restart();
    Step();
    EXPECT_EQ(core.Holder<Xp>().Get<Level>().value, 2);
    EXPECT_EQ(ValueOf<XpBar>(), 5);
    // The previous level is not restored. If it were, the restart would announce the same levels
    // again.
    EXPECT_FALSE(core.Holder<Xp>().Has<PreviousLevel>());
}

TEST_F(Rating, BonusesChargeOnceAndLastUntilTheirMatchBegins)
{
    FakeAds fakeAds;
    core.Replace<Gem>(3), core.Replace<ShieldMMRBounsToken>(1);
    // There is no step between these taps, so the balance has not been updated yet. The first
    // purchase uses all three gems. The other two must notice that and add nothing.
    for (const auto bonus : {BounsView::Double, BounsView::Double, BounsView::Shield})
        BounsView::PayWithGems(bonus);
    EXPECT_FALSE(core.Is<ShieldMMRBouns>()) << "the gems are spent, if not yet booked";
    // The two taps share a single token. The second one must not be charged.
    for (int tap = 0; tap < 2; ++tap)
        BounsView::PayWithToken(BounsView::Shield);
    BounsView::PayWithVideo(BounsView::HalfFee);
    ASSERT_TRUE(fakeAds.WatchVideo());
    const auto active = [] { return core.Is<DoubleMMRBouns>() + core.Is<ShieldMMRBouns>() + core.Is<HalfFeeBouns>(); };
    Step();
    EXPECT_EQ(ValueOf<Gem>() + ValueOf<ShieldMMRBounsToken>(), 0);
    Players::StartGame(TypeOfGame::Charbarg);
    RunFor(2);
    Restart();
    Step();
    EXPECT_EQ(active(), 3) << "an offline match takes none";

    constexpr int quick = 1;
    // An online match uses up all three bonuses when it begins, not when it ends. The restart
    // proves that this was saved.
    Begin(quick);
    Restart();
    Step();
    // No gems are left, so this must not activate anything.
    BounsView::PayWithGems(BounsView::Double);
    EXPECT_EQ(active(), 0);
}

TEST_F(Rating, TheWeeklyRewardIsPaidOnceWhenItsTableArrives)
{
    Step();
    const auto coins = ValueOf<Credit>();
    core.Replace<WeeklyMMRPlacement>(5);
    // The player's place is 5. The first table has no such row, so the place has to be kept until
    // a table with one arrives. The second pays 5,000 coins. The third pays nothing, because the
    // place has been rewarded by then.
    for (const auto* table : {"1-0-300", "1-0-300|2-0-200|3-0-100|4-1-20000|5-1-5000", "1-0-300|2-0-200|3-0-100|4-1-20000|5-1-7"}) {
        // These steps process the table set at the end of the previous pass, before the restart.
        // The last table is processed after the loop.
        Step(2);
        Restart();
        Step();
        core.Replace<WeeklyMMRRewardMessage>(table);
    }
    Step(2);
    EXPECT_EQ(ValueOf<Credit>(), coins + 5000);
}

TEST_F(RatingOnline, BothBackEndsGetEveryChangeOnce)
{
    LogIn();
    // The first upload takes three seconds, so the second change is booked while it is still on
    // its way. The sums are 30 - 5 = 25 and 10 - 3 = 7.
    server.Fail("UpdatePlayerStatistics", Local::Failure::Delay(3));
    Change(30, 10);
    RunFor(1);
    Change(-5, -3);
    RunFor(10);
    EXPECT_EQ(Boards(), (std::vector<qint64>{25, 7, 25, 7})) << "Two uploads overlap.";

    server.StopFailing();
    // Nakama fails from here on and falls behind, while PlayFab goes on to 45 and 17. After that
    // both fail, and the changes wait on the device.
    server.Fail("/v2/leaderboard", Local::Failure::Error());
    Change(20, 10);
    RunFor(2);
    EXPECT_EQ(Boards(), (std::vector<qint64>{45, 17, 25, 7}));
    server.Fail("UpdatePlayerStatistics", Local::Failure::Error());
    Change(4, 1);
    RunFor(2);
    server.StopFailing();
    server.Fail("/v2/leaderboard/Charbarg_Weekly", Local::Failure::Error(), 1);
    Change(1, 1);
    RunFor(2);
    // The waiting season changes add up to less than zero: 45 + 4 + 1 - 100. The rating stops at 0
    // everywhere. The weekly one reaches 17 + 1 + 1 + 1 = 20.
    Change(-100, 1);
    RunFor(30);
    EXPECT_EQ(Boards(), (std::vector<qint64>{0, 20, 0, 20}));
    EXPECT_EQ(std::pair(ValueOf<MMRS5>(), ValueOf<WeeklyMMR>()), std::pair(0, 20));

    // The weekly board fails once more, while the season's rating does not change. The new level
    // must still reach its own board.
    server.Fail("/v2/leaderboard/Charbarg_Weekly", Local::Failure::Error(), 1);
    Change(0, 1);
    core.Create<ExperienceUpdater>(3 * ExperienceService::LevelCap);
    RunFor(30);
    EXPECT_EQ(server.Nakama().Score("Charbarg_CurrentLevel", server.MyNakamaId()), 3) << "The other boards have what they need.";
}

TEST_F(RatingOnline, AChangeWithALostAnswerCountsOnce)
{
    LogIn();
    int total = 0;
    const auto expectEverywhere = [&] {
        // `Change` gets the same amount for both ratings here, so all four boards must show one
        // number.
        EXPECT_EQ(Boards(), std::vector<qint64>(4, total));
        EXPECT_EQ(std::pair(ValueOf<MMRS5>(), ValueOf<WeeklyMMR>()), std::pair(total, total));
    };
    // A lost answer means that the change may have been counted although the application sees a
    // failure. Simply sending it again would count it twice. A refused change has to be sent
    // again.
    const auto lost = Local::Failure::LostAnswer(), refused = Local::Failure::Error();
    for (const auto restarts : {false, true}) {
        for (const auto& [onPlayFab, onNakama] : {std::pair{lost, lost}, {lost, refused}, {refused, lost}, {refused, refused}}) {
            SCOPED_TRACE(total);
            server.Fail("UpdatePlayerStatistics", onPlayFab);
            // This affects the writing of scores. They can still be read, which is how the
            // application can find out what has arrived.
            server.Fail("POST /v2/leaderboard", onNakama);
            for (const auto change : {30, -5}) {
                Change(change, change);
                // If `restarts` is set, the application restarts before either back end has confirmed the second change.
                RunFor(restarts && change < 0 ? 1 : 40);
            }
            server.StopFailing();
            restarts ? Restart() : RunFor(30);
            LogIn();
            // Each pass adds 30 - 5 = 25, so the eight passes end at 200. A change that was lost
            // or counted twice would show in all later passes.
            total += 25;
            expectEverywhere();
        }
    }
}

TEST_F(RatingOnline, ALoginKeepsUnsentChanges)
{
    LogIn();
    Change(30, 10);
    // One step books the change but leaves no time for the upload to finish. The new login must
    // not overwrite it with the server's older value.
    Step();
    GameController::instance().RefreshPlayfab();
    RunFor(6);
    // The penalty for dodging a match. Its upload must start without an explicit request.
    core.Create<MMRUpdater>(-25);
    RunFor(2);
    EXPECT_EQ(Boards(), (std::vector<qint64>{5, 10, 5, 10}));
    EXPECT_EQ(std::pair(ValueOf<MMRS5>(), ValueOf<WeeklyMMR>()), std::pair(5, 10));
}

TEST_F(RatingOnline, ANewNakamaAccountGetsTheWholeRatingOnce)
{
    // Nakama is down at first, so the change of 30 reaches PlayFab alone: 700 + 30 = 730. The new
    // Nakama account must then receive the whole rating and not merely the changes made since,
    // which gives 735 on both sides.
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"MMRS5", 700}, {"MMRS5_V3", 700}});
    server.Fail("/v2/", Local::Failure::Error());
    LogIn();
    Change(30, 10);
    RunFor(2);
    server.StopFailing();
    Restart();
    LogIn();
    Change(5, 5);
    RunFor(8);
    EXPECT_EQ(Boards(), (std::vector<qint64>{735, 15, 735, 15}));
}

TEST_F(RatingOnline, OnlyTheEndOfAWeekResetsTheWeeklyRating)
{
    // New Year on a Friday, a midnight in the middle of a week, the end of a week, and New Year on a Monday.
    const std::pair<const char*, int> nights[] = {{"2020-12-31", 80}, {"2021-01-05", 80}, {"2021-01-17", 20}, {"2023-12-31", 20}};
    for (int season = 0; const auto& [day, week] : nights) {
        SCOPED_TRACE(day);
        // The clock starts 30 seconds before midnight UTC. The first change is booked before
        // midnight and the second after it. The weekly rating is therefore 60 + 20 = 80 within a
        // week, and 20 if the week has ended in between.
        server.SetClock(QDateTime::fromString(QString(day) + "T23:59:30Z", Qt::ISODate));
        Restart();
        LogIn();
        Change(30, 60);
        core.Replace<WeeklyMMRPositionOnServer>(3);
        RunFor(30);
        EXPECT_EQ(core.Has<WeeklyMMRPositionOnServer>(), week == 80) << "a place, and its prize, are of one week";
        Change(5, 20);
        RunFor(2);
        // The season's rating is never reset and grows by 30 + 5 each night, which gives 140 after
        // the four nights.
        season += 35;
        EXPECT_EQ(Boards(), (std::vector<qint64>{season, week, season, week}));
        EXPECT_EQ(std::pair(ValueOf<MMRS5>(), ValueOf<WeeklyMMR>()), std::pair(season, week));
    }

    server.SetClock(server.Now().addDays(7));
    server.Fail("/Client/", Local::Failure::Error());
    Restart();
    LogIn();
    EXPECT_EQ(std::pair(ValueOf<MMRS5>(), ValueOf<WeeklyMMR>()), std::pair(140, 0)) << "With Nakama alone.";
}

TEST_F(RatingOnline, AStartOnNakamaCountsTheRatingOnce)
{
    Preferences::Set("BackendNew", "Nakama");
    Restart();
    LogIn();
    ASSERT_EQ(GameController::instance().CurrentBackend, GameController::Backend::Nakama);
    Change(30, 10);
    RunFor(3);
    // The device forgets its rating, but Nakama still has it. The login must take over the 30 and
    // not send it again as a change.
    Preferences::Delete("MMRS5");
    Restart();
    LogIn();
    EXPECT_EQ(Boards(), (std::vector<qint64>{30, 10, 30, 10}));
    EXPECT_EQ(std::pair(ValueOf<MMRS5>(), ValueOf<WeeklyMMR>()), std::pair(30, 10));
}

TEST_F(RatingOnline, AnOldAccountKeepsRatingAndLevelOnANewDevice)
{
    // This account has the season's rating under its old name alone. The login has to copy it to
    // "MMRS5_V3", and the second login must not add it again.
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"MMRS5", 1200}, {"CurrentLevel", 30}, {"XP", 50}});
    for (int login = 0; login < 2; ++login) {
        Restart();
        LogIn();
        const auto stored = server.PlayFab().Statistics(server.MyPlayFabId());
        EXPECT_EQ(std::tuple(stored["MMRS5_V3"], stored["CurrentLevel"], stored["XP"]), std::tuple(1200, 30, 50));
        EXPECT_EQ(core.Holder<Xp>().Get<Level>().value, 30);
        // A rating of 1,200 lies in the third span of 500 points.
        EXPECT_EQ(core.Get<MyRankMode>().Mode, RankMode::Gold);
    }
}

TEST_F(RatingOnline, TheEndOfAWeekPaysTheRankOnce)
{
    // Chooses which back end is asked first after the next restart.
    const auto readFirst
        = [this](bool isNakama) { isNakama ? server.TitleSetup.Set("NakamaPriority", "1") : server.TitleSetup.Remove("NakamaPriority"); };
    for (const auto isNakama : {false, true}) {
        SCOPED_TRACE(isNakama);
        // The other player has 90 points on both back ends and this one will have 60, so this one
        // takes second place whichever board is read.
        server.PlayFab().SetStatistics(server.PlayFab().FindOrCreatePlayer("a better player"), {{"WeeklyMMR_V3", 90}});
        server.Nakama().SetScore("Charbarg_WeeklyMMR_V3", server.Nakama().FindOrCreatePlayer("a better player"), 90);
        readFirst(isNakama);
        Restart();
        LogIn();
        Change(30, 60);
        RunFor(2);
        const auto gems = ValueOf<Gem>(), season = ValueOf<MMRS5>();
        server.SetClock(server.Now().addDays(7));
        // Each login could pay the ended week again. After two of them the other back end is asked
        // first, and it must not pay for a week that its counterpart has already rewarded.
        for (int login = 0; login < 4; ++login) {
            if (login == 2)
                readFirst(!isNakama);
            Restart();
            LogIn();
            EXPECT_EQ(std::tuple(ValueOf<Gem>(), ValueOf<WeeklyMMR>(), ValueOf<MMRS5>()), std::tuple(gems + 200, 0, season)) << login;
        }
    }
}

TEST_F(RatingOnline, ABoostCanBeExtendedAndRunsOut)
{
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", 149}});
    LogIn();
    // Buys a boost, checks that the overlay has gone and the server agrees on the gems, and
    // returns the days and the gems left. A missing boost counts as 0 days.
    const auto buy = [&](int days) {
        BoostPurchase::Buy(days);
        RunFor(6);
        EXPECT_FALSE(core.Is<GlobalLoading>());
        EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Gem"], ValueOf<Gem>());
        return std::pair(ValueOf<BoostedAccount>(), ValueOf<Gem>());
    };
    // 149 gems are not enough for 30 days, so neither value changes.
    EXPECT_EQ(buy(30), std::pair(0, 149));
    // The player taps twice, and the first upload of the boost's end date fails.
    server.Fail("UpdateUserData", Local::Failure::Error(), 1);
    // The second tap comes while the first purchase is in progress. One week is charged, 149 - 50
    // = 99, and the failed upload must not cost the player the boost.
    BoostPurchase::Buy(7);
    EXPECT_EQ(buy(7), std::pair(7, 99));
    EXPECT_EQ(buy(7), std::pair(15, 49));

    Restart();
    Step();
    EXPECT_EQ(ValueOf<BoostedAccount>(), 15) << "the account has not told what it holds, and he may buy more";
    LogIn();
    // The application stays open while the days pass.
    core.Set<OnMainMenu>();
    for (const auto& [days, left] : {std::pair{14, 1}, {2, 0}}) {
        // The days add up, because the time is based on the one set in the pass before. After 14
        // days, 15 - 14 = 1 is left, and two more days use that up.
        core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addDays(days));
        Step(4);
        EXPECT_EQ(ValueOf<BoostedAccount>(), left);
    }
    EXPECT_FALSE(core.Has<BoostedAccount>());
}

TEST_F(RatingOnline, TheStatedDiscountsOfLongerBoostsAreCorrect)
{
    LogIn();
    const auto boost = core.Get<BoosteProductsPrice>();
    // The percentage saved compared with buying single days. If a day cost 10 and a week 50, it
    // would be 100 - 5,000 / 70 = 28.57, stated as 28. Rounding down keeps the stated discount
    // from promising too much.
    const auto saved = [&](int days, int price) { return 100 - 100. * price / (days * boost.Boost_1day_Price); };
    EXPECT_EQ(boost.Boost_7day_Discount, std::floor(saved(7, boost.Boost_7day_Price)));
    EXPECT_EQ(boost.Boost_30day_Discount, std::floor(saved(30, boost.Boost_30day_Price)));
}

TEST_F(RatingOnline, OnTheAlternativeBackEndABoostUsesTheDevicesGems)
{
    // With both main back ends failing, the login ends on the alternative one.
    server.Fail("/Client/", Local::Failure::Error());
    server.Fail("/v2/", Local::Failure::Error());
    const auto isLoggedIn = [] { return core.Holder<Playfab>().Is<VlBackendAuthenticated>(); };
    ASSERT_TRUE(RunUntil(isLoggedIn));
    // The purchase needs the prices and a connection, and neither is certain to be there right
    // after the login.
    ASSERT_TRUE(RunUntil([] { return core.Has<BoosteProductsPrice>() && core.Is<InternetAvailable>(); }));
    core.Replace<Gem>(59);
    // The first purchase leaves 59 - 50 = 9 gems. The second is made while the overlay is still up
    // and must not be charged.
    for (const auto days : {7, 1}) {
        BoostPurchase::Buy(days);
        Step(2);
        EXPECT_TRUE(core.Is<GlobalLoading>()) << "a second tap must meet the overlay";
    }
    int bought = 0;
    // Two taps on an item for 5 gems may run the callback once.
    for (int tap = 0; tap < 2; ++tap)
        MarketsService::instance().PurchaseItemFromPlayfabWithGem([&bought] { ++bought; }, 5);
    Step(2);
    EXPECT_EQ(bought, 1);
    EXPECT_TRUE(core.Is<GlobalLoading>()) << "a second tap must meet the overlay";
    Restart();
    ASSERT_TRUE(RunUntil(isLoggedIn));
    Step(2);
    // 59 - 50 - 5 = 4 gems are left. There is no account to restore them from, so both values must
    // have been saved on the device.
    EXPECT_EQ(std::pair(ValueOf<BoostedAccount>(), ValueOf<Gem>()), std::pair(7, 4));
}
