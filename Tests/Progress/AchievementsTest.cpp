/*
 * Tests which deeds earn which achievements, what they pay, how the statistics behind them count,
 * and what survives a restart, a new device or a slow server. Most tests change components or
 * counters, step the world so that its systems react, and compare the granted indices, balances or
 * counters with exact values. The fixtures rise from a local world to one with a server and then a
 * full match, and the last test uses the real scene. Preferences carry progress over a `Restart`,
 * so tests that need a blank player delete them first.
 */
#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/BadgesFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementRewards.h"
#include "Features/Progress/AchievementFeature/AchievementsView.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/AchievementFeature/GrantedAchievementView.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/StatisticFeature/StatisticsService.h"
#include "Features/Progress/StatisticFeature/StatisticsView.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/ScopedAchievements.h"
#include "Tests/Harness/Stage.h"

#include <QDateTime>
#include <QFile>
#include <QQmlContext>
#include <set>

namespace {

using AchievementService::AchievementUiList;
using AchievementService::IsGranted;
using Counters::ValueOf;
using Indices = std::set<int>;

// Looks only at indices in `AchievementUiList`, so a grant stored under an index without a row
// doesn't show up here.
Indices Granted()
{
    Indices granted;
    for (const auto& row : AchievementUiList)
        if (IsGranted(row.Index))
            granted.insert(row.Index);
    return granted;
}

class Achievements : public World {
protected:
    // The preferences must go before the restart, or the new world would load the old progress.
    // The steps let the start finish before a test takes its first snapshot.
    void StartAnew()
    {
        Preferences::DeleteAll();
        Restart();
        Step(3);
    }

    // Returns only what is new: with {1} granted before and {1, 34, 35} after, the result is {34,
    // 35}. An achievement that the player already has never appears, so each case needs a fresh
    // start. The five steps leave time for grants that follow from other grants.
    Indices EarnedBy(const std::function<void()>& deed)
    {
        const auto before = Granted();
        deed();
        Step(5);
        auto earned = Granted();
        std::erase_if(earned, [&](int index) { return before.contains(index); });
        return earned;
    }

    /// Seats the player and an opponent at a table without cards. The player has seat 1.
    void SitDown(GameMode mode)
    {
        auto* table = new GameModeVeiw;
        table->MyMode = mode;
        core.Replace<CurrentTable>(table);
        game.Replace<Self>(1);
        me = game.Create<Player>(1).Set<Player1>();
        rival = game.Create<Player>(2).Set<Player2>();
        Step(3);
    }

    // Sets both scores before it announces the end, so that whatever reacts to `RoundFinish` finds
    // them. It doesn't step the world; the caller or `EarnedBy` must.
    void EndRound(int mine, int theirs) const
    {
        me.Replace<CurrentScore>(mine);
        rival.Replace<CurrentScore>(theirs);
        game.Create<RoundFinish>();
    }

    // The totals must be in place before the winners are marked, because the steps evaluate both.
    // `Winner` is removed afterwards so that the next call in the same test marks a winner anew.
    void EndGame(int mine, int theirs, const std::vector<GameEntity>& winners)
    {
        me.Replace<TotalScore>(mine);
        rival.Replace<TotalScore>(theirs);
        for (const auto winner : winners)
            winner.Set<Winner>();
        Step(3);
        me.Remove<Winner>();
        rival.Remove<Winner>();
    }

    // Takes a local time at the offset +03:30, so "2026-05-05T03:59:00" is 00:29 UTC. The clock
    // and the user data are set before the login event, so they are there when it is handled.
    static void LogInAt(const QString& gameTime)
    {
        core.Set<ClockIsSet>();
        core.Replace<PlayfabTime>(QDateTime::fromString(gameTime + "+03:30", Qt::ISODate));
        core.Holder<Backend>().Replace<UserData>();
        core.Create<PlayfabAuthenticate>();
    }

    ScopedAchievements achieving;
    // Empty until `SitDown` assigns them, so `EndRound` and `EndGame` need a call of it first.
    GameEntity me, rival;
};

TEST_F(Achievements, TheCatalogueIsCompleteAndMatchesTheItems)
{
    Indices seen;
    for (const auto& row : AchievementUiList) {
        SCOPED_TRACE(row.Index);
        // The insertion fails for a repeated index. Two rows with one index would share their
        // grant.
        EXPECT_TRUE(seen.insert(row.Index).second);
        for (const auto* picture : {"icon", "rewardPicture"})
            EXPECT_TRUE(AchievementsView::RowOf(row)[picture].toUrl().path().endsWith(".svg")
                && QFile::exists(":" + AchievementsView::RowOf(row)[picture].toUrl().path()));
        // A remaining percent sign would mean that a placeholder in the text hasn't been filled
        // in.
        for (const auto& text :
            {row.Title.Persian, row.Title.Arabic, row.Instruction.Persian, row.Instruction.English, row.Instruction.Arabic})
            EXPECT_FALSE(text.isEmpty() || text.contains('%'));
    }
    // The listed achievements alone must outnumber the target of 72, so that a player can reach it
    // without finding any unlisted one.
    EXPECT_GT(std::ranges::count(AchievementUiList, false, &AchievementUi::IsUnlisted), AchievementService::Find(72)->Target);

    for (const auto kind : {ItemKind::Avatar, ItemKind::Title, ItemKind::Border, ItemKind::CardBack})
        for (const auto& item : Catalogue::Items(kind))
            if (item.UnlockMthd == UnlockMethod::Achievement) {
                // For these items, the price field holds the index of an achievement. The link
                // must agree in both directions: the achievement has to give an item of the same
                // kind with the same id. The assertion stops the test before `giver` is used as a
                // null pointer.
                const auto* giver = AchievementService::Find(item.PriceOrAchievementId);
                ASSERT_TRUE(giver && AchievementRewards::ItemKindOf(giver->RewardType) == kind && giver->RewardIndex == item.Id) << item.Id;
                EXPECT_TRUE(Catalogue::HowToGet(kind, item).English.contains(giver->Title.English));
            }
}

TEST_F(Achievements, AreEarnedOutsideMatches)
{
    // Each deed must earn exactly the listed set, so a surplus grant fails as well. One deed can
    // pass several thresholds: 120 wins earn four achievements at once. Other rows show what must
    // not count, such as position 0 or an opponent's badge. The credit row gains 60,000 and 40,000
    // with a loss of 20,000 between them, so the sum collected, 100,000, differs from the net
    // change of 80,000.
    const struct {
        std::function<void()> Deed;
        Indices Earned;
    } cases[] = {
        {[] { Counters::Set<OnlineGameWon>(120); }, {0, 3, 4, 5}},
        {[] { Counters::Set<OnlineGamePlayed>(200); }, {61, 62}},
        {[] { Counters::Set<OnlineWinStreak>(9); }, {51, 52}},
        {[] { core.Holder<XpBar>().Replace<Level>(75); }, {41, 42, 43}},
        {[] { core.Replace<MMRS5>(1499); }, {32, 33}},
        {[] { core.Replace<MyPositionOnServer>(0); }, {}},
        {[] { core.Replace<MyPositionOnServer>(11); }, {26}},
        {[] { core.Replace<MyNumberOfGiftsToOtherPlayers>(5); }, {85, 86, 87}},
        {[] { core.Create<IncreaseCredit>(60'000), core.Create<IncreaseCredit>(-20'000), core.Create<IncreaseCredit>(40'000); }, {34, 35}},
        {[] { core.Set<PlusAccount>(); }, {24}},
        {[] { Catalogue::OnItemTapped(ItemKind::Avatar, 1001); }, {22}},
        // The purchase fails, because the player has too few gems.
        {[] { core.Replace<Credit>(900'000), core.Create<PurchaseApproved>(ItemKind::CardBack, 2); }, {}},
        {[this] {
             // The comma makes the steps part of the loop, so each sticker is granted and handled
             // separately.
             for (const auto id : {20, 21, 22, 23, 24})
                 Catalogue::Grant(ItemKind::Sticker, id), Step(2);
         },
            {58}},
        {[] { core.Create<Badge>(BadgeType::WeeklyTop3, BadgeOwner::Opponent); }, {}},
        {[] { core.Create<Badge>(BadgeType::WeeklyTop3, BadgeOwner::Self); }, {78}},
        {[] { LogInAt("2026-05-05T03:59:00"); }, {20}},
        {[] { LogInAt("2021-02-28T08:00:00"); }, {15}},
    };
    for (const auto& one : cases) {
        StartAnew();
        EXPECT_EQ(EarnedBy(one.Deed), one.Earned) << &one - cases;
    }
}

TEST_F(Achievements, AreEarnedInMatches)
{
    using enum GameMode;
    // Puts an ace into the hand of seat 1, the player's. The rival's ten of diamonds earns 64 with
    // it, while the row without the ace earns nothing.
    const auto holdAnAce = [] { game.Create<Card>(1, CardSuit::Spades).Add<InHandCard>(1); };
    // The same 45 to 0 earns three achievements in an online quick match but none against friends
    // or in a visible match, and none if the rival scores it. In the last row, a step separates
    // the two cards, so they are collected at different moments.
    const struct {
        GameMode Mode;
        std::function<void()> Deed;
        Indices Earned;
    } cases[] = {
        {OnlineQuickMatch, [this] { EndRound(45, 0); }, {1, 2, 40}},
        {FriendsQuickMatch, [this] { EndRound(45, 0); }, {}},
        {VisibleMatch, [this] { EndRound(45, 0); }, {}},
        {OnlineTurbo, [this] { EndRound(0, 45); }, {}},
        {OnlineStandardMatch, [this] { me.Replace<ClubsCollectedThisRound>(13), EndRound(23, 22); }, {18, 19}},
        {OnlineTurbo, [this] { me.Replace<SoorsCollectedThisRound>(5), me.Replace<JacksCollectedThisRound>(4); }, {10, 11}},
        {OnlineTurbo, [this] { rival.Replace<SoorsCollectedThisRound>(5), rival.Set<TenOfDiamondsCollectedThisRound>(); }, {}},
        {OnlineTurbo, [&] { holdAnAce(), rival.Set<TenOfDiamondsCollectedThisRound>(); }, {64}},
        {OnlineTurbo, [this] { me.Set<TwoOfClubsCollectedThisRound>(), Step(), me.Set<TenOfDiamondsCollectedThisRound>(); }, {12, 13, 14}},
    };
    for (const auto& one : cases) {
        StartAnew();
        SitDown(one.Mode);
        EXPECT_EQ(EarnedBy(one.Deed), one.Earned) << &one - cases;
    }
}

// Achievement 23 is requested three times: twice in one batch and once after it has been granted.
// The credit may still rise only by a single reward, whose amount is its `RewardIndex`. The direct
// grants stand for restored achievements, which hand over their items but leave the credit alone.
TEST_F(Achievements, PayOnceAndRestoredOnesGrantOnlyTheirItem)
{
    StartAnew();
    const auto coins = core.Get<Credit>().Value;
    for (const auto index : {23, 23, 20, 47})
        core.Create<RequestAchievment>(index);
    core.Create<GrantAchievment>(20).Set<NoReward>();
    core.Create<GrantAchievment>(7);
    core.Create<GrantAchievment>(80);
    // The row must be in the list before 77 is requested, as the reward is read from it.
    AchievementUiList.push_back({.Index = 77, .RewardType = AchRewardType::border, .RewardIndex = 2});
    core.Create<RequestAchievment>(77);
    Step(4);
    core.Create<RequestAchievment>(23);
    Step(4);
    EXPECT_EQ(core.Get<Credit>().Value, coins + AchievementService::Find(23)->RewardIndex);
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Title, AchievementService::Find(7)->RewardIndex));
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Sticker, 294) && Catalogue::IsOwned(ItemKind::Sticker, 299));
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Border, 2));
    EXPECT_TRUE(IsGranted(47));

    // The debug buttons must grant nothing outside debug mode, even with an achievement number
    // configured.
    Configuration::Set("Debug/AchNum", "25");
    GameController::instance().IsDebugMode = false;
    EXPECT_EQ(EarnedBy([] { GrantedAchievementView::AchButton(), GrantedAchievementView::TestGrant(); }), Indices{});
}

TEST_F(Achievements, TheThirtyFifthEarnsAnother)
{
    StartAnew();
    // Writes grant dates straight into the preferences until 34 listed achievements count as
    // granted. Indices without a row don't raise the number, so the loop may pass more than 34 of
    // them. Achievement 69 is then the 35th, and its grant must bring 71 along in the same few
    // steps.
    for (int index = 0; Granted().size() < 34; ++index)
        Preferences::Set(PrefsKeys::GetGrantedAchKey(index), "2024-03-05 14:07:09");
    Restart();
    Step(3);
    EXPECT_EQ(AchievementService::GrantDateOf(0), "2024-03-05");
    EXPECT_EQ(EarnedBy([] { core.Create<RequestAchievment>(69); }), (Indices{69, 71}));
}

// The count lives through the restarts, as nothing is deleted between the logins. A second login
// on 01-31 keeps it at 2, 02-01 continues it to 3 across the end of the month, and a gap, even of
// the single day before 03-04, sets it back to 1. The longest run of three is enough for 49 but
// not for 50.
TEST_F(Achievements, ConsecutiveDaysFollowTheCalendar)
{
    const std::pair<const char*, int> logins[] = {{"01-30", 1}, {"01-31", 2}, {"01-31", 2}, {"02-01", 3}, {"03-02", 1}, {"03-04", 1}};
    for (const auto& [day, inARow] : logins) {
        Restart();
        Step();
        LogInAt(QString("2026-%1T15:00:00").arg(day));
        Step(8);
        EXPECT_EQ(core.Get<NumberOfConsecutiveArrivalDays>().value, inARow) << day;
    }
    EXPECT_TRUE(IsGranted(49) && !IsGranted(50));
}

using Statistics = Achievements;

// The walkover at 0 to 0 takes one game off the four played and isn't a win. The other endings
// leave the number at 3. A shared win at 64 to 60 counts as a win, so the streak reaches 2, and
// the best difference stays 24, from 64 to 40. The defeat clears the streak but not the best one.
// The game among friends changes nothing, even after a restart.
TEST_F(Statistics, OnlineResultsHandleWalkoversAndTwoWinners)
{
    StartAnew();
    Counters::Set<OnlineGamePlayed>(4);
    SitDown(GameMode::OnlineStandardMatch);
    const auto results = [] {
        return std::array{ValueOf<OnlineGamePlayed>(), ValueOf<OnlineGameWon>(), ValueOf<OnlineWinStreak>(), ValueOf<OnlineBestWinStreak>(),
            ValueOf<OnlineBestScoreDifference>()};
    };
    EndGame(0, 0, {me});
    EXPECT_EQ(results(), (std::array{3, 0, 0, 0, 0}));
    EndGame(64, 40, {me});
    EndGame(64, 60, {me, rival});
    EXPECT_EQ(results(), (std::array{3, 2, 2, 2, 24}));
    EndGame(10, 64, {rival});
    EXPECT_EQ(results(), (std::array{3, 2, 0, 2, 24}));
    core.Get<CurrentTable>().table->MyMode = GameMode::FriendsStandardMatch;
    EndGame(99, 0, {me});
    Restart();
    Step();
    EXPECT_EQ(results(), (std::array{3, 2, 0, 2, 24}));
    EXPECT_EQ(ValueOf<OfflineGameWon>(), 0);
}

TEST_F(Statistics, OfflineGamesAreCountedAndTheFirstWinEarnsAnAchievement)
{
    StartAnew();
    // The starting values differ so that the loop begins. The player's id is read anew in each
    // match. The loop ends at the first win, so exactly one win is expected, and the assertion
    // gives up after 40 games without one.
    int played = 0, mine = 0, winner = -1;
    for (; winner != mine; ++played) {
        ASSERT_FALSE(IsGranted(38) || played == 40);
        winner = Players::PlayMatch(TypeOfGame::Charbarg, [&] { mine = Seats::LocalId(), Players::LeaveToComputer(); });
    }
    EXPECT_EQ(ValueOf<OfflineGamePlayed>(), played);
    EXPECT_EQ((std::array{ValueOf<OfflineGameWon>(), ValueOf<OfflineWinStreak>(), ValueOf<OfflineBestWinStreak>()}), (std::array{1, 1, 1}));
    EXPECT_TRUE(IsGranted(38) && !IsGranted(9));
}

// The first two rounds, 20 to 0 and 25 to 0, count once each although the steps go on after the
// end. The third is flawless for the rival and adds nothing. Both scores return to 0 before each
// round.
TEST_F(Statistics, AFlawlessSetCountsOnceAtItsEnd)
{
    StartAnew();
    SitDown(GameMode::OnlineTurbo);
    for (const auto& [mine, theirs] : {std::pair{20, 0}, {25, 0}, {0, 20}}) {
        me.Replace<CurrentScore>(0);
        rival.Replace<CurrentScore>(0);
        Step(2);
        EndRound(mine, theirs);
        Step(2);
    }
    EXPECT_EQ(ValueOf<OnlineFlawlessRound>(), 2);
}

// Both counters take over the value of the old key: from 7, they start as 7 and 7. One more two of
// clubs gives 8 and 7, and the second restart shows that the old key doesn't overwrite the new
// value. In the combined string, the ten of diamonds comes sixth and the two of clubs seventh.
TEST_F(Statistics, CountersThatSharedAKeyBothKeepItsValue)
{
    const auto counts = [] { return std::pair{ValueOf<MiscStatisticTwoOfClubsWon>(), ValueOf<MiscStatisticTenOfDiamondWon>()}; };
    for (const auto before : {0, 7}) {
        StartAnew();
        // Removes what the start in `StartAnew` may have stored, so that the restart finds nothing
        // but the old key.
        Preferences::DeleteAll();
        if (before > 0)
            Preferences::Set("MiscStatisticTwoOfClubWon", before);
        Restart();
        Step();
        EXPECT_EQ(counts(), std::pair(before, before));
        Counters::Add<MiscStatisticTwoOfClubsWon>();
        Restart();
        Step();
        EXPECT_EQ(counts(), std::pair(before + 1, before));
        EXPECT_EQ(StatisticsService::GetMiscStatisticsString(), QString("0-0-0-0-0-%1-%2-0-0-0").arg(before).arg(before + 1));
    }
}

// The login fills the empty sweep counter with an estimate, 12 for a player with 123 wins, but
// must leave the counter that already holds 7.
TEST_F(Statistics, EstimatingSweepsLowersNoCounter)
{
    StartAnew();
    Counters::Set<OnlineGameWon>(123);
    Counters::Set<MiscStatisticSarbazSoors>(7);
    LogInAt("2026-05-05T15:00:00");
    Step();
    EXPECT_EQ(ValueOf<MiscStatisticSoors>(), 12);
    EXPECT_EQ(ValueOf<MiscStatisticSarbazSoors>(), 7);
}

// One win in 16 games is 6.25 % and three are 18.75 %. Both lie halfway between two decimals and
// go to the even digit, 6.2 and 18.8. Without any games the rate is 0 %, and a whole number such
// as 8 of 16 shows no decimal.
TEST_F(Statistics, WinRatesRoundTiesToEven)
{
    auto* view = new StatisticsView;
    Step(2);
    EXPECT_EQ(view->Results()->All().at(2)["online"], "0 %");
    Counters::Set<OnlineGameWon>(1), Counters::Set<OnlineGamePlayed>(16);
    Counters::Set<OfflineGameWon>(3), Counters::Set<OfflineGamePlayed>(16);
    Step(2);
    EXPECT_EQ(view->Results()->All().at(2)["online"], "6.2 %");
    EXPECT_EQ(view->Results()->All().at(2)["offline"], "18.8 %");
    Counters::Set<OnlineGameWon>(8);
    Step(2);
    EXPECT_EQ(view->Results()->All().at(2)["online"], "50 %");
}

class OnlineAchievements : public MatchWorld {
    ScopedAchievements achieving;
};

TEST_F(OnlineAchievements, AMatchIsStillCountedAfterTheNextLogin)
{
    Peer rival("B2", Port());
    ASSERT_TRUE(StartMatch(rival));
    std::vector<GameEntity> won;
    int clubs = 0, hearts = 0;
    // The condition runs again and again during the match. It keeps the highest counts seen,
    // because the won cards may already be gone when the match has ended.
    ASSERT_TRUE(PlayUntil([&] {
        won = Cards::WonBy(Seats::LocalId());
        clubs = std::max(clubs, Cards::CountSuit(won, CardSuit::Clubs));
        hearts = std::max(hearts, Cards::CountSuit(won, CardSuit::Hearts));
        return game.Count<Winner>() > 0;
    }));
    // Read before time goes on, while the seats of the match still exist.
    const auto hasWon = Seats::SeatOf(Seats::LocalId()).Is<Winner>();
    RunFor(2);
    ASSERT_GT(clubs, 0);
    EXPECT_EQ(ValueOf<OnlineGamePlayed>(), 1);
    EXPECT_EQ(ValueOf<OnlineGameWon>(), hasWon);
    EXPECT_EQ(IsGranted(0), hasWon);
    EXPECT_TRUE(IsGranted(9)) << "a set online, with or without a sweep";
    EXPECT_EQ(Preferences::Int(PrefsKeys::HeartCollectedKey), hearts);

    Restart();
    RunFor(2);
    EXPECT_EQ(ValueOf<MiscStatisticNumberOfTotalWonClubsCard>(), clubs);
}

// The server is prepared before the restart, so that the login reads the new values. The player
// has scores only in MMRS3 and MMRS4, while another account has one in MMRS5, so no achievement
// for a rank may follow.
TEST_F(OnlineAchievements, FollowStoredStatisticsButARankNeedsAScore)
{
    RunFor(6);
    auto& accounts = server.PlayFab();
    accounts.SetStatistics(accounts.FindOrCreatePlayer("another device", Configuration::Text("PlayFab/TitleId")), {{"MMRS5", 100}});
    accounts.SetStatistics(server.MyPlayFabId(), {{"ProblemSolver", 20}, {"MMRS3", 2500}, {"MMRS4", 2500}});
    accounts.SetUserData(server.MyPlayFabId(), {{"SpecialPerson", "x"}, {"MiscStatistics", "0-0-0-0-100-0-0-20-100-0"}});
    server.TitleSetup.Set("CoronaAch", "1");
    Restart();
    RunFor(2);
    for (const auto index : {39, 70, 73, 74, 75, 79, 83, 92})
        EXPECT_TRUE(IsGranted(index)) << index;
    EXPECT_FALSE(IsGranted(26) || IsGranted(27));
}

class Reinstall : public OnlineWorld {
protected:
    /// Makes all requests to PlayFab fail, and applies the failure `how` to requests for `path`. Nakama sends statistics and user data
    /// separately, so one of them can arrive without the other.
    void HoldUp(const QString& path, const Local::Failure& how)
    {
        server.Fail("/Client/", Local::Failure::Refusal());
        server.Fail(path, how);
    }

    ScopedAchievements achieving;
};

// The account earns its rewards once, then the device is wiped twice. In the second round, the
// user data comes four seconds late, so the 30 wins are known before the list of earlier grants.
// The check of `UserData` proves that this gap really occurs. Grants and balances must end up
// unchanged both times.
TEST_F(Reinstall, PaysNothingTwiceIfTheUserDataIsLate)
{
    Step(2);
    Counters::Set<OnlineGameWon>(30);
    RunFor(12);
    const auto earned = Granted();
    const auto coins = core.Get<Credit>().Value;
    const auto gems = core.Get<Gem>().Value;
    ASSERT_TRUE(earned.contains(3) && earned.contains(4));

    for (const auto onNakama : {false, true}) {
        if (onNakama)
            HoldUp("/v2/storage/UserData", Local::Failure::Delay(4));
        Preferences::DeleteAll();
        Restart();
        ASSERT_TRUE(RunUntil([] { return ValueOf<OnlineGameWon>() == 30; }));
        EXPECT_EQ(core.Holder<Backend>().Has<UserData>(), !onNakama);
        RunFor(12);
        EXPECT_EQ(Granted(), earned);
        EXPECT_EQ(core.Get<Credit>().Value, coins);
        EXPECT_EQ(core.Get<Gem>().Value, gems);
    }
}

TEST_F(Reinstall, PaysEarlyAchievementsOnlyIfTheAccountLacksThem)
{
    const auto balances = [] { return std::pair{core.Get<Credit>().Value, core.Get<Gem>().Value}; };
    // Earns achievements on a wiped device while the server refuses requests, so the account can't
    // learn of them until `logIn`.
    const auto earnOnNewDevice = [&](const Indices& indices) {
        server.Fail("", Local::Failure::Refusal());
        Preferences::DeleteAll();
        Restart();
        Step();
        for (const auto index : indices)
            core.Create<RequestAchievment>(index);
        RunFor(1);
        server.StopFailing();
    };
    const auto logIn = [&] {
        Restart();
        RunFor(12);
    };
    // Include the achievements for logging in at certain hours, so that the balances don't depend on the hour of `StartOfTests`.
    const Indices old{20, 21, 29, 38, 1};
    earnOnNewDevice(old);
    auto expected = balances();
    logIn();
    EXPECT_EQ(balances(), expected) << "a new account";

    // The account already has 38 and 1, so only 22 and 19 pay, 500 coins and 15 gems together.
    // They are added to the account's balances, not to those of the new device.
    earnOnNewDevice({38, 1, 22, 19});
    logIn();
    expected = {expected.first + 500, expected.second + 15};
    EXPECT_EQ(balances(), expected) << "the account's balances replace the device's";

    // With the account's balances at zero, the result shows the payment for 23 alone: 500 coins.
    // The second login must not pay it again.
    earnOnNewDevice({38, 1, 23});
    Preferences::Set("ForceStatsNumber", 0);
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Credit", 0}, {"Gem", 0}});
    expected = {500, 0};
    logIn();
    EXPECT_EQ(balances(), expected);
    logIn();
    EXPECT_EQ(balances(), expected);
}

// The storage never answers, so the game can't know whether the account has the achievement. It
// holds the grant back at 9 seconds and must have given up waiting by 11.
TEST_F(Reinstall, DelaysAchievementsByTenSecondsAtMost)
{
    HoldUp("/v2/storage", Local::Failure::Silence());
    ASSERT_TRUE(RunUntil(BackendService::IsNakamaUp));
    core.Create<RequestAchievment>(23);
    RunFor(9);
    EXPECT_FALSE(IsGranted(23));
    RunFor(2);
    EXPECT_TRUE(IsGranted(23));
}

TEST_F(Reinstall, ShowsTheEarlierProgress)
{
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"CollectedCredit", 20'000}});
    AchievementsView view;
    view.setProperty("isShown", true);
    RunFor(3);
    const auto rows = view.Achievements()->All();
    const auto collector = std::ranges::find_if(rows, [](const QVariantMap& row) { return row["id"] == 34; });
    ASSERT_NE(collector, rows.end());
    EXPECT_EQ((*collector)["progress"], 20'000);
}

TEST(AchievementScreens, AnnounceTheLatestAndListGrantedOnesFirst)
{
    // Declared first so that it outlives the stage, which is destroyed before it.
    const ScopedAchievements achieving;
    Preferences::Open({});
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu());
    stage.RunFor(7);
    Counters::Set<OnlineGameWon>(12);
    stage.RunFor(0.8f);
    EXPECT_FALSE(stage.Find("achievement-earned"));
    stage.RunFor(1);
    ASSERT_TRUE(stage.Find("achievement-earned"));
    // Twelve wins earn more than one achievement, but only the latest is announced.
    EXPECT_TRUE(stage.Find("Warming Up") && !stage.Find("First Victory"));
    stage.RunFor(5);
    EXPECT_FALSE(stage.Find("achievement-earned"));

    ASSERT_TRUE(stage.Tap("Achievements"));
    stage.RunFor(1);
    EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, GamePagesToBrows::CheckingAchievements);
    const auto rows = qmlContext(stage.Find("achievements"))->objectForName("view")->property("achievements").value<Rows*>()->All();
    // If the first open row stands at the position that equals the number of grants, all granted
    // rows come before it.
    const auto firstOpen = std::ranges::find(rows, false, [](const auto& row) { return row["isGranted"].toBool(); });
    EXPECT_EQ(firstOpen - rows.begin(), std::ssize(Granted()));
    // The result is used without a check, so the rows 4, 3 and 59 must exist. Row 76 must be
    // absent.
    const auto rowOf = [&](int index) { return std::ranges::find(rows, index, [](const auto& row) { return row["id"].toInt(); }); };
    EXPECT_EQ(rowOf(4)->value("progress"), 12);
    EXPECT_EQ(rowOf(3)->value("cap"), 0);
    EXPECT_GT(rowOf(59)->value("progress").toInt(), 0) << "as told in the first frame";
    EXPECT_EQ(rowOf(76), rows.end());
}

} // namespace
