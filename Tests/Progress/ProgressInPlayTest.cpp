/*
 * Plays complete online matches against a scripted rival and checks what they and the shop bring:
 * achievements, battle pass quests, statistics and ratings. Fixed decks make each result exact.
 * Every test runs once on PlayFab and once on Nakama, and the fixture logs in to the chosen one
 * before the test begins. `Win` plays one match through to the menu, `StartAgain` restarts and
 * logs in, and `Earned` returns what is new since its last call, so the order of its calls
 * matters.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/ItemPurchaseView.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/RenameView.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2View.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/ScopedAchievements.h"

#include <set>

namespace {

// With each of these decks, seat 2 wins by the score in the name. This requires that seat 1 has the first turn, and that both players move
// like a `Peer`.
const std::vector<int> deckOf45To0{7, 3, 47, 9, 41, 4, 1, 8, 40, 32, 16, 23, 36, 51, 34, 44, 29, 52, 49, 39, 21, 27, 20, 22, 30, 37, 2, 38,
    13, 19, 15, 14, 43, 5, 26, 42, 28, 35, 11, 6, 48, 50, 18, 24, 46, 45, 12, 33, 25, 17, 10, 31};
// Both decks share out 45 points, so 23 to 22 is the narrowest win possible. The other deck gives
// the widest.
const std::vector<int> deckOf23To22{48, 29, 13, 14, 33, 43, 39, 46, 30, 8, 20, 49, 19, 31, 35, 4, 50, 7, 2, 51, 32, 25, 24, 1, 6, 5, 44, 28,
    16, 41, 37, 12, 38, 17, 23, 40, 22, 10, 45, 9, 52, 18, 42, 3, 11, 21, 36, 15, 26, 47, 34, 27};

/// A test fixture in which the player can earn achievements and battle pass points, on either back end.
class ProgressInPlay : private ScopedAchievements, public MatchWorld, public testing::WithParamInterface<MyCurrentBackend> {
protected:
    using Set = std::set<int>;

    ProgressInPlay()
    {
        // The season starts today and lasts 30 days, so it is running whenever the test is
        // executed.
        const auto today = VlDateTime::Now().DayOfYear();
        server.TitleSetup.Set("BP2", QString("Summer,%1,%2").arg(today).arg(today + 30));
        // The priority is set on the server and on the device, so that the restart below already
        // logs in to Nakama and the title data does not switch it back.
        if (GetParam() == MyCurrentBackend::Nakama) {
            server.TitleSetup.Set("NakamaPriority", "1");
            Preferences::Set("NakamaPriority", 1);
        }
        RunFor(12);
        StartAgain();
    }

    // Also stands for a later start of the application within a test. The last check makes sure
    // that the login did not fall back to the other back end.
    void StartAgain()
    {
        Restart();
        EXPECT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
        RunFor(6);
        EXPECT_EQ(BackendService::CurrentBackend(), GetParam());
    }

    // The rival takes seat 1, which opens, and the player has seat 2. The match must be over and
    // the menu idle before this returns, or the callers would check awards that are still being
    // booked.
    void Win(const std::vector<int>& deck)
    {
        Rooms.FixedDeck = deck;
        Rooms.FixedOpener = 1;
        Peer rival("B2", Port());
        ASSERT_TRUE(StartMatch(rival));
        ASSERT_TRUE(PlayUntil([] { return OnlinePlayer::WinnerSeats() == "2"; }));
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    }

    /// Returns the achievements earned since the last call, except those for logging in at certain hours or 2 days in a row.
    Set Earned()
    {
        // An achievement is added to `_seen` once it is granted, and `second` is true for the
        // first insertion alone. A second call without new awards therefore returns an empty set.
        Set earned;
        for (const auto& row : AchievementService::AchievementUiList)
            if (AchievementService::IsGranted(row.Index) && _seen.insert(row.Index).second)
                earned.insert(row.Index);
        return earned;
    }

private:
    Set _seen{20, 21, 29, 48};
};

INSTANTIATE_TEST_SUITE_P(, ProgressInPlay, testing::Values(MyCurrentBackend::Playfab, MyCurrentBackend::Nakama), NamedByParameter);

TEST_P(ProgressInPlay, MatchesEarnAchievementsAndAdvanceEveryKindOfQuest)
{
    EXPECT_EQ(Earned(), Set{});
    using enum BP2QuestType;
    // The round quests get as their goal exactly what the first deck yields in one round. The
    // other quests get a goal of 9,999, so that it never cuts off their progress.
    const std::map<BP2QuestType, int> inOneRound{
        {RoundPoint, 45}, {RoundSoor, 5}, {RoundCollectCards, 52}, {RoundAceCollect, 4}, {RoundJackCollect, 4}};
    std::map<BP2QuestType, CoreEntity> quests;
    for (auto type = OnlineWin; type <= LevelUp; type = BP2QuestType(int(type) + 1))
        quests[type]
            = core.Create<BP2Quest>(3, 0, type, inOneRound.contains(type) ? inOneRound.at(type) : 9999, 0).Add<BP2QuestProgress>(0);
    const auto count = [&](BP2QuestType type) { return quests[type].Get<BP2QuestProgress>().value; };
    // One point short of a level, so that any gain in experience also advances the quest for
    // levels.
    const auto xp = ExperienceService::LevelCap - 1;
    core.Replace<Xp>(xp);

    Win(deckOf45To0);
    EXPECT_EQ(Earned(), (Set{0, 1, 2, 9, 10, 11, 12, 13, 14, 18, 40}));
    // The winner collects all 52 cards, hence 13 of each suit and 4 of each rank.
    EXPECT_EQ(Counters::ValueOf<MiscStatisticNumberOfTotalWonClubsCard>(), 13);
    EXPECT_EQ(Preferences::Int("HeartCollected"), 13);
    for (const auto* key : {"JackCollected", "QueenCollected", "KingCollected"})
        EXPECT_EQ(Preferences::Int(key), 4) << key;
    auto counts = inOneRound;
    // The ratings and the level start from zero here, so their final values are also the amounts
    // gained. For the experience, the starting value is subtracted.
    counts.insert({{OnlineWin, 1}, {OnlinePlay, 1}, {Point, 45}, {Soor, 5}, {CollectCards, 52}, {AceCollect, 4}, {JackCollect, 4},
        {D10_C2Collect, 1}, {XPCollect, core.Get<Xp>().value - xp}, {LevelUp, core.Get<Xp>().value / ExperienceService::LevelCap},
        {MMRCollect, core.Get<MMRS5>().value}, {WeeklyMMRCollect, core.Get<WeeklyMMR>().value}});
    for (const auto& [type, quest] : quests) {
        // Some expected values are read from the application. If the match had changed nothing,
        // both sides would be 0 and the next check would pass.
        EXPECT_GT(count(type), 0) << int(type);
        EXPECT_EQ(count(type), counts.at(type)) << int(type);
    }

    Win(deckOf23To22);
    EXPECT_EQ(Earned(), (Set{19, 51, 64}));
    RunFor(6);
    // The awards for a place on the leaderboards arrive with a later login, not with the win
    // itself.
    StartAgain();
    EXPECT_EQ(Earned(), (Set{26, 27, 78})) << "the only player of the season and of the week";
}

TEST_P(ProgressInPlay, ThePassFollowsThePlayerToANewDevice)
{
    AnalyticsLog analytics;
    Win(deckOf45To0);
    // The purchase opens the premium rewards. It has to come before the claim of the premium
    // reward of level 3 below.
    ZarinpalShop::OnProductClicked(8001);
    RunFor(1);
    ASSERT_TRUE(BP2View::OnRewardClicked(1, false) && BP2View::OnRewardClicked(3, true));
    RunFor(6);
    for (const auto* event : {"BP2_Purchase_plus", "BP2_LevelUp LevelUp=10", "BP_Clk BPRewardClaimedSummer=3_Premium"})
        EXPECT_TRUE(analytics.Events.contains(event)) << event;

    const auto priority = Preferences::Has("NakamaPriority");
    // Deleting the preferences stands for a new device, so all that follows must come from the
    // server. The back end's priority is put back, or `StartAgain` would log in to the wrong one.
    Preferences::DeleteAll();
    if (priority)
        Preferences::Set("NakamaPriority", 1);
    StartAgain();
    EXPECT_EQ(core.Get<BP2Level>().value, 10);
    EXPECT_EQ(core.Get<BP2Progress>().value, 10) << "the win, and the day's quest of 40 cards";
    EXPECT_EQ(core.All<BP2Quest>().front().Get<BP2QuestProgress>().value, 1);
    // The claims came along, so neither reward can be taken twice. The premium reward of level 1
    // was never claimed and is available, which shows that the purchase came along too.
    EXPECT_FALSE(BP2View::OnRewardClicked(1, false) || BP2View::OnRewardClicked(3, true));
    EXPECT_TRUE(BP2View::OnRewardClicked(1, true));
    EXPECT_GT(Preferences::Int("HeartCollected"), 0);
    EXPECT_EQ(Counters::ValueOf<OnlineBestWinStreak>(), 1);
    // The match ended 45 to 0.
    EXPECT_EQ(Counters::ValueOf<OnlineBestScoreDifference>(), 45);
}

TEST_P(ProgressInPlay, TheShopAndTheProfileEarnTheirAchievements)
{
    core.Create<IncreaseCredit>(50'000'000);
    core.Create<IncreaseGem>(500'000);
    core.Replace<Xp>(25 * ExperienceService::LevelCap);
    RunFor(6);
    EXPECT_EQ(Earned(), (Set{34, 35, 36, 37, 41, 42}));

    for (const auto kind : {ItemKind::CardBack, ItemKind::Avatar, ItemKind::Sticker})
        for (const auto& item : Catalogue::Items(kind)) {
            // Festival items are sold during their own festival, so each item gets the festival it
            // needs before it is tapped.
            core.Replace<CurrentFestival>(item.FestivalObjectMode);
            // Skips whatever coins cannot buy now: owned items, those unlocked in another way, and
            // those for which the catalogue still states a condition.
            if (Catalogue::IsOwned(kind, item.Id) || item.UnlockMthd != UnlockMethod::Credit || Catalogue::HowToGet(kind, item) != Words{})
                continue;
            Catalogue::OnItemTapped(kind, item.Id);
            Step(2);
            ItemPurchaseView::Accept();
            RunFor(0.3f);
        }
    EXPECT_EQ(Earned(), (Set{16, 54, 55, 56, 57, 58, 59}));
    // The player is still one card back short of the "Collector" achievement. Achievement 50 unlocks another one.
    core.Create<RequestAchievment>(50);

    // The avatar, the name, the email address and the purchase are the last steps. Their awards
    // are checked together with number 50, which was requested above.
    Catalogue::OnItemTapped(ItemKind::Avatar, 1006);
    RenameView::OnSubmitNameClicked("Nima");
    core.Create<EmailInputFieldValue>("nima@example.org");
    RunFor(2);
    ZarinpalShop::OnGeneralPurchaseSucceed("200", "AUTH");
    RunFor(6);
    EXPECT_EQ(Earned(), (Set{17, 22, 23, 24, 28, 50, 69}));
}

} // namespace
