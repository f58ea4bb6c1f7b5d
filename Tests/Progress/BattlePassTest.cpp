/*
 * Tests the battle pass from its calendar up to its touch screens. Some tests call calendar, text
 * and reward functions directly, others put title data and user data into `core` by hand, and the
 * online ones let a test server deliver them. A typical test announces a Summer season around
 * today, loads a stored record, acts through the views or the service, steps some frames, and
 * checks the components in `core` and the strings written back. Preferences outlast `Restart`, so
 * repeated runs either clear them or build on them.
 */
#include "Engine/Configuration.h"
#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueKinds.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Progress/BattlePass_V2Feature/BP2BarView.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Presentation.h"
#include "Features/Progress/BattlePass_V2Feature/BP2PurchaseView.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2View.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

namespace {

using StoredData = QHash<QString, QString>;

/// Returns title data in which today is the given day of the Summer event.
QString SummerOnDay(int day)
{
    // Days count from 0 and the end is exclusive. On day 200 of the year, `SummerOnDay(2)` gives
    // "Summer,198,228", so day 227 is the season's last.
    const auto start = VlDateTime::Now().DayOfYear() - day;
    return QString("Summer,%1,%2").arg(start).arg(start + 30);
}

/// Returns the stored claims of a player with the premium pass. `free` and `premium` are the claims on the first levels of each track. The
/// rewards of all other levels are unclaimed.
QString ClaimsOf(const QString& free, const QString& premium)
{
    // A track has one digit for each level from 0 to MaxLevel, with dashes between them, hence 2 *
    // MaxLevel + 1 characters. If MaxLevel were 3, "0-1" would be padded with four blanks and
    // become "0-1-0-0". `first` needs an odd length, or one blank would be left over.
    const auto track = [](const QString& first) { return first.leftJustified(2 * BP2Service::MaxLevel + 1, ' ').replace("  ", "-0"); };
    return "Summer|Premium|" + track(free) + '|' + track(premium);
}

std::pair<int, int> LevelAndProgress()
{
    return {core.Get<BP2Level>().value, core.Get<BP2Progress>().value};
}

/// A test fixture without a server. The tests provide the back end's data.
class BattlePass : public World {
protected:
    void Announce(int day = 0)
    {
        Step();
        core.Holder<Backend>().Replace<TitleData>(StoredData{{"BP2", SummerOnDay(day)}});
        Step(2);
    }
    // Acts like a login: title data first, then the player's data. The entries are stored before
    // `UserData` is put into `core`, so they are in place when the application reacts to that
    // component.
    void Begin(const StoredData& stored = {}, int day = 0)
    {
        Announce(day);
        BackendUserDataService::UpdateUserData(stored);
        core.Holder<Backend>().Replace<UserData>();
        Step(2);
    }
    /// Ends a match in which the local player has seat 2.
    void EndGame(GameMode mode, std::initializer_list<int> winners)
    {
        auto* table = new GameModeVeiw;
        table->MyMode = mode;
        core.Replace<CurrentTable>(table);
        game.Replace<Self>(2);
        game.Set<Player1>();
        game.Set<Player2>();
        // Clears the winners of the previous match, since a test may end several matches in a row.
        for (const auto id : {1, 2})
            Seats::SeatOf(id).Replace<Player>(id).Remove<Winner>();
        Seats::SeatOf(1).Replace<CurrentScore>(2);
        Seats::SeatOf(2).Replace<CurrentScore>(18).Replace<SoorsCollectedThisRound>(1).Replace<CollectedCardNum>(30);
        Seats::SeatOf(2).Replace<AcesCollectedThisRound>(3).Replace<JacksCollectedThisRound>(2);
        Seats::SeatOf(2).Set<TenOfDiamondsCollectedThisRound>().Set<TwoOfClubsCollectedThisRound>();
        for (const auto id : winners)
            Seats::SeatOf(id).Set<Winner>();
        Step(2);
    }
};

class BattlePassOnline : public OnlineWorld {
protected:
    // The season has to be on the server before a test lets the application run and log in.
    BattlePassOnline() { server.TitleSetup.Set("BP2", SummerOnDay(0)); }

    QString Stored(const QString& key) { return server.PlayFab().UserData(server.MyPlayFabId()).value(key); }
};

} // namespace

TEST(BattlePassCalendar, TheLastOfSeveralRunningEventsWins)
{
    using enum BP2Event;
    // A window contains its first day but not its end. It may cross the new year, written as 350
    // to 10 or as 350 to 375; day 9 is in the latter because 375 - 365 = 10. Equal ends make an
    // empty window. In the last case, GOT and Chinese both run on day 20, and the later entry
    // wins. Fall, the entry without a numeric start and the one with a fourth field are skipped.
    const std::tuple<const char*, int, BP2Event> cases[] = {
        {"Summer,150,180", 150, Summer},
        {"Summer,150,180", 180, None},
        {"Christmas,350,10", 349, None},
        {"Christmas,350,10", 365, Christmas},
        {"Christmas,350,375", 9, Christmas},
        {"Christmas,350,10", 10, None},
        {"Nowruz,80,80", 80, None},
        {"GOT,1,99|Chinese,5,50|Fall,1,99|Summer,x,99|Nowruz,1,99,1", 20, Chinese},
    };
    for (const auto& [windows, day, event] : cases)
        EXPECT_EQ(BP2Service::EventOn(day, windows).eventName, event) << windows << " on " << day;
}

TEST(BattlePassCalendar, ShowsTheTimeLeft)
{
    // The exclusive end isn't counted. From day 360 to an end of 10, five days remain in the year,
    // plus 10, minus 1, which makes 14. On day 5, an end of 375 leaves 375 - 365 - 5 - 1 = 4 days.
    for (const auto& [end, today, text] : {std::tuple{10, 360, "14 days"}, {375, 360, "14 days"}, {375, 5, "4 days"}, {180, 178, "1 day"},
             {180, 179, "last day of BattlePass"}})
        EXPECT_EQ(BP2Presentation::DaysLeftText(end, today).English, text) << end << " on " << today;
    // The countdown runs to 23:59, not to 24:00, so 12:30 leaves 11 hours and 29 minutes. A part
    // that is zero is left out.
    for (const auto& [hour, minute, text] : {std::tuple{12, 30, "11h 29m"}, {22, 59, "1h"}, {23, 0, "59m"}, {23, 59, "-"}})
        EXPECT_EQ(BP2Presentation::TimeToMidnight(hour, minute), text);
}

TEST_F(OnlineWorld, TheLocalServerHasABattlePassOnEveryDay)
{
    ASSERT_TRUE(RunUntil([] { return core.Has<BP2Level>(); }));
    for (int day = 1; day <= 366; ++day)
        EXPECT_NE(BP2Service::EventOn(day, core.Holder<Backend>().Get<TitleData>().value["BP2"]).eventName, BP2Event::None) << day;
}

TEST_F(BattlePass, EachQuestCountsItsOwnEvents)
{
    using enum BP2QuestType;
    struct Case {
        BP2QuestType Type;
        int Cap;
        int Count;
    };
    // The totals are those of two matches, not three: 2 * 30 cards, 2 * 3 aces. Progress stops at
    // the cap, so 2 * 18 points give 30. The Round quests need the whole amount in one match and
    // otherwise stay at 0: 30 cards reach the cap of 28, but 18 points miss 19. D10_C2Collect
    // counts both cards together as one.
    const Case cases[] = {{OnlinePlay, 9, 2}, {OnlineWin, 9, 1}, {Point, 30, 30}, {RoundPoint, 19, 0}, {Soor, 9, 2}, {RoundSoor, 2, 0},
        {CollectCards, 99, 60}, {RoundCollectCards, 28, 28}, {AceCollect, 9, 6}, {RoundAceCollect, 3, 3}, {JackCollect, 9, 4},
        {RoundJackCollect, 3, 0}, {D10_C2Collect, 9, 2}, {MMRCollect, 99, 22}, {WeeklyMMRCollect, 99, 7}, {XPCollect, 99, 15},
        {LevelUp, 9, 1}};
    Begin();
    std::vector<CoreEntity> quests;
    for (const auto& each : cases)
        quests.push_back(core.Create<BP2Quest>(3, 0, each.Type, each.Cap, 0).Add<BP2QuestProgress>(0));
    EndGame(GameMode::FriendsQuickMatch, {2});
    EndGame(GameMode::OfflineMatch, {1});
    EndGame(GameMode::OfflineMatch, {1, 2});
    // The boost of 10 percent turns the gain of 20 into 22. The loss of 5 isn't subtracted, and
    // the weekly points aren't boosted.
    core.Replace<BP2Boost>(10);
    core.Create<MMRUpdater>(20);
    core.Create<MMRUpdater>(-5);
    core.Create<WeeklyMMRUpdater>(7);
    core.Create<ExperienceUpdater>(10);
    core.Create<ExperienceUpdater>(5);
    core.Create<LevelUpReward>();
    Step(3);
    for (std::size_t index = 0; index < quests.size(); ++index)
        EXPECT_EQ(quests[index].Get<BP2QuestProgress>().value, cases[index].Count) << index;
    // The 15 points are for the day's two finished quests and for the win.
    EXPECT_EQ(Preferences::Text("BP2Data").left(27), "Summer-0-15-0%2-1|40-1|1-0|");
}

TEST_F(BattlePass, RestoresOnlyProgressOfThisEventAndDay)
{
    const auto top = QString("Summer-%1-").arg(BP2Service::MaxLevel);
    // A record holds event, level, points and day, then progress and a credited flag for each of
    // the day's quests. In the second case, 10 points become 16: 5 for the finished but uncredited
    // quest and 1 from `AddExperience`; the unreadable and the absent quest start at 0. Another
    // day drops the quests but keeps level and points. At the top level, 99 points grow to 100
    // without a level up. Another event, a negative level or a missing day discards the whole
    // record.
    const std::pair<QString, QString> cases[] = {
        {"Summer-4-10-0%2-1|7-0|1-0", "Summer-4-11-0%2-1|7-0|1-0"},
        {"Summer-4-10-0%2-0|x-1", "Summer-4-16-0%2-1|0-0|0-0"},
        {"Summer-4-10-9%2-1|7-0|1-0", "Summer-4-11-0%0-0|0-0|0-0"},
        {top + "99-0", top + "100-0%0-0|0-0|0-0"},
        {"Nowruz-4-10-0%2-1|7-0|1-0", "Summer-0-1-0%0-0|0-0|0-0"},
        {"Summer--4-10-0%2-1", "Summer-0-1-0%0-0|0-0|0-0"},
        {"Summer-4-10", "Summer-0-1-0%0-0|0-0|0-0"},
    };
    for (const auto& [stored, written] : cases) {
        Restart();
        Preferences::Delete("BP2Data");
        Begin({{"BP2Data", stored}});
        // In the second case, a finished quest is credited as soon as the record has been read. This saves the record at once.
        EXPECT_EQ(Preferences::Has("BP2Data"), stored.contains("2-0"));
        BP2Service::AddExperience(1);
        Step();
        EXPECT_EQ(Preferences::Text("BP2Data").toStdString(), written.toStdString());
    }

    Restart();
    // The record is from day 1, but the season starts out on day 2, so its quests look outdated at
    // first. When the time moves back to day 1, the second quest must regain its 7, which requires
    // that the wrong day hasn't overwritten the record.
    Preferences::Set("BP2Data", "Summer-4-10-1%2-1|7-0|1-0");
    Begin({{"BP2Data", Preferences::Text("BP2Data")}}, 2);
    core.Set<OnMainMenu>();
    core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addDays(-1));
    Step(2);
    EXPECT_EQ(core.All<BP2Quest>()[1].Get<BP2QuestProgress>().value, 7) << "the device's clock was a day ahead";
}

TEST_F(BattlePass, ARecordCountsOnlyInItsOwnSeason)
{
    const auto today = PlayfabTimeService::UtcNow();
    // The season began two days ago. A record dated on that first day counts; one from the day
    // before belongs to an earlier season, so its level, pass and claim are dropped.
    for (const auto& [daysAgo, level] : {std::pair{2, 4}, {3, 0}}) {
        Preferences::DeleteAll();
        Restart();
        const auto date = PlayfabTimeService::GameTimeOf(today.addDays(-daysAgo)).ToNewString();
        Begin({{"BP2Data", "Summer-4-10-0"}, {"BP2DataDate", date}, {"BP2Reward", "Summer|Premium|1|0"}, {"BP2RewardDate", date}}, 2);
        EXPECT_EQ(core.Get<BP2Level>().value, level);
        EXPECT_EQ(BP2Service::PassHeld() == BP2UnlockType::Premium, level != 0);
        EXPECT_EQ(core.Count<BP2RewardClaimed>(), std::size_t(level != 0));
    }
}

TEST_F(BattlePass, AnUndatedRecordLastsForOneSeason)
{
    const StoredData undated{{"BP2Data", "Summer-4-10-0"}, {"BP2Reward", "Summer|Premium|0|0"}};
    const auto today = PlayfabTimeService::UtcNow();
    // The order matters, because both rounds share the preferences. A window names days of the
    // year but no year, so the same Summer matches again a year later, and the undated record must
    // not count a second time.
    for (const auto& [year, level] : {std::pair{0, 4}, {1, 0}}) {
        Restart();
        core.Replace<PlayfabTime>(today.addYears(year));
        Begin(undated, 2);
        EXPECT_EQ(core.Get<BP2Level>().value, level);
        EXPECT_EQ(BP2Service::PassHeld() == BP2UnlockType::Premium, level != 0);
    }
}

TEST_F(BattlePass, AGameLeftOpenSwitchesToTheNextSeason)
{
    const auto start = VlDateTime::Now().DayOfYear();
    Step();
    core.Set<OnMainMenu>();
    // Two seasons of the same event follow each other without a gap: start + 30 ends the first and
    // begins the second. The event's name alone can't tell them apart.
    core.Holder<Backend>()
        .Replace<TitleData>(StoredData{{"BP2", QString("Summer,%1,%2|Summer,%2,%3").arg(start).arg(start + 30).arg(start + 60)}})
        .Replace<UserData>();
    Step(3);
    const auto buy = [this](int pass) {
        core.Set<InternetAvailable>();
        BP2PurchaseView::OnOfferClicked(pass);
        RunFor(1);
    };
    // This pass also brings ten levels. Together with the one bought just before the day changes,
    // they make level 11, while the quest's progress of 1 ends with its day.
    buy(8001);
    core.All<BP2Quest>().front().Replace<BP2QuestProgress>(1);
    BP2PurchaseView::LevelUp1();
    core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addDays(1));
    Step(3);
    EXPECT_EQ(core.All<BP2Quest>().size(), 3u) << "those of the new day";
    EXPECT_EQ(core.All<BP2Quest>().front().Get<BP2Quest>().Day, 1);
    EXPECT_EQ(core.All<BP2Quest>().front().Get<BP2QuestProgress>().value, 0);
    EXPECT_EQ(LevelAndProgress(), std::pair(11, 0)) << "also what was bought in the moment of midnight";
    // `UtcNow` continues from the time set before. The first round is therefore 31 days after the
    // start, within the second season, and the second round 61 days after it, past both. The level
    // is compared only while a season is on.
    for (const auto isOn : {true, false}) {
        core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addDays(30));
        Step(3);
        EXPECT_EQ(core.Has<BP2>(), isOn);
        EXPECT_EQ(BP2Service::PassHeld(), BP2UnlockType::Free);
        EXPECT_FALSE(isOn && LevelAndProgress() != std::pair(0, 0));
    }
    buy(8000);
    BP2PurchaseView::LevelUp1();
    Step();
    EXPECT_EQ(Preferences::Text("Purchases"), "8001");
    EXPECT_EQ(core.Get<Gem>().Value, 100);
}

TEST_F(BattlePass, ReadsClaimsInTheOlderFormat)
{
    // The older format has no field for the pass. Here the claims are written back with Premium,
    // and both tracks are filled up with zeros to the full number of levels.
    Begin({{"BP2Reward", "Summer|0-1|1-0"}});
    EXPECT_EQ(Preferences::Text("BP2Reward"), ClaimsOf("0-1", "1"));
}

TEST_F(BattlePass, AClaimedLevelGrantsItemsAddedLater)
{
    constexpr int level = 20;
    // Levels 0 to 20 are stored as claimed, which takes 21 entries. Nothing is clicked: reading
    // the claims alone has to grant the sticker on level 20.
    Begin({{"BP2Reward", "Summer|Free|" + QString("1-").repeated(level + 1) + "|0"}});
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Sticker, BP2Rewards::RewardsOn(BP2UnlockType::Free)[level].Get<BP2Reward>().IdOrAmount));
}

TEST_F(BattlePass, BoughtLevelsNeverCostMoreThanThePlayerHas)
{
    Begin({{"BP2Data", "Summer-3-15-0"}});
    core.Replace<Gem>(80);
    // Both taps come before the next frame. The second must be ignored although 80 gems would pay
    // for two purchases at 40.
    for (int tap = 0; tap < 2; ++tap)
        BP2PurchaseView::LevelUp5();
    Step(2);
    // After two frames the level is still rising. It settles at 8 with the 15 points from before,
    // as the record below shows.
    EXPECT_EQ(LevelAndProgress(), std::pair(5, 90));
    RunFor(1);
    EXPECT_EQ(core.Get<Gem>().Value, 40) << "a double tap buys once";
    core.Replace<Gem>(9);
    BP2PurchaseView::LevelUp1();
    EXPECT_EQ(core.Count<NotEnoughGem>(), 1u);
    EXPECT_EQ(Preferences::Text("BP2Data"), "Summer-8-15-0%0-0|0-0|0-0");

    FakeAds fakeAds;
    BP2PurchaseView::VidAdd();
    ASSERT_TRUE(fakeAds.WatchVideo());
    Step(2);
    EXPECT_EQ(LevelAndProgress(), std::pair(9, 10));

    // The first purchase takes the last five levels for 40 of the 90 gems. The other two change
    // nothing, although the remaining 50 would pay for five more.
    core.Replace<BP2Level>(BP2Service::MaxLevel - 5);
    core.Replace<Gem>(90);
    for (const auto buy : {BP2PurchaseView::LevelUp5, BP2PurchaseView::LevelUp5, BP2PurchaseView::LevelUp1}) {
        buy();
        RunFor(1);
    }
    EXPECT_EQ(core.Get<Gem>().Value, 50) << "there is nothing above";
    EXPECT_EQ(LevelAndProgress(), std::pair(BP2Service::MaxLevel, 10));
}

TEST_F(BattlePass, AClaimPaysOnceAndOnlyOnAnOpenTrack)
{
    Begin();
    const auto credit = core.Get<Credit>().Value;
    // Level 0 counts as reached from the start, so its free reward is open at once. Its premium
    // counterpart needs the pass, and level 1 hasn't been reached.
    EXPECT_TRUE(BP2Rewards::FirstClaimable());
    EXPECT_FALSE(BP2View::OnRewardClicked(0, true));
    EXPECT_FALSE(BP2View::OnRewardClicked(1, false));
    // Clicks are repeated within a frame and across frames, six in all, yet the 300 credits are
    // paid once.
    for (int frame = 0; frame < 3; ++frame) {
        BP2View::OnRewardClicked(0, false);
        BP2View::OnRewardClicked(0, false);
        Step();
    }
    EXPECT_EQ(core.Get<Credit>().Value, credit + 300);
    EXPECT_FALSE(BP2Rewards::FirstClaimable());
}

TEST_F(BattlePass, EachRewardIsGrantedOrReplacedByMoney)
{
    const StoredData atTheTop{{"BP2Data", QString("Summer-%1-0-0").arg(BP2Service::MaxLevel)}, {"BP2Reward", "Summer|Premium|0|0"}};
    const auto last = [](BP2UnlockType track) { return BP2Rewards::RewardsOn(track).back().Get<BP2Reward>(); };
    const auto labelOfLast = [&](BP2UnlockType track) { return BP2Presentation::DescribeReward(last(track))["label"]; };
    const auto coins = Words{"1000 سکه", "1000 Coins", "1000 عملات معدنية"}.ToVariant();
    Begin(atTheTop);
    // The last free reward is a title. The player gets it after the rewards have been set up, so
    // the running pass has to swap it for coins.
    Catalogue::Grant(ItemKind::Title, last(BP2UnlockType::Free).IdOrAmount);
    Step(3);
    EXPECT_EQ(labelOfLast(BP2UnlockType::Free), coins) << "won elsewhere in the meantime";
    // Adds up the amounts before anything is claimed. For items and card parts this sums ids,
    // which means nothing; only the totals of tickets and boost days are read.
    std::map<BP2RewardType, int> promised;
    for (const auto reward : core.All<BP2Reward>())
        promised[reward.Get<BP2Reward>().RewardType] += reward.Get<BP2Reward>().IdOrAmount;
    for (int level = 0; level <= BP2Service::MaxLevel; ++level)
        ASSERT_TRUE(BP2View::OnRewardClicked(level, false) && BP2View::OnRewardClicked(level, true));
    Step(3);
    EXPECT_EQ(core.Get<ShieldMMRBounsToken>().value, promised[BP2RewardType::ShieldTicket]);
    EXPECT_EQ(core.Get<DoubleMMRBounsToken>().value, promised[BP2RewardType::DoubleTicket]);
    EXPECT_EQ(core.Get<BoostedAccount>().TotalDays, promised[BP2RewardType::Boost]);
    EXPECT_TRUE(core.Is<PlusAccount>());
    for (const auto reward : core.All<BP2Reward>()) {
        const auto& what = reward.Get<BP2Reward>();
        if (const auto kind = BP2Rewards::ItemKindOf(what.RewardType))
            EXPECT_TRUE(Catalogue::IsOwned(*kind, what.IdOrAmount)) << what.IdOrAmount;
        else if (const auto part = BP2Rewards::CardPartOf(what.RewardType))
            EXPECT_TRUE(CosmeticCardsService::EntityOf(*part, what.IdOrAmount).Is<Unlocked>()) << what.IdOrAmount;
    }

    // The stored data says again that nothing was claimed, but the items of the first run are
    // owned by now. The last reward of either track is therefore money from the start.
    Restart();
    Begin(atTheTop);
    EXPECT_EQ(core.Get<BP2Boost>().Percent, 10);
    EXPECT_EQ(labelOfLast(BP2UnlockType::Free), coins);
    EXPECT_EQ(labelOfLast(BP2UnlockType::Premium), (Words{"3 الماس", "3 Gems", "3 جوهرة"}.ToVariant()));
}

TEST(BattlePassRewards, IncludeEachBattlePassItemOnce)
{
    QStringList marked, brought;
    for (const auto kind : Catalogue::AllKinds)
        for (const auto& item : Catalogue::Items(kind))
            if (item.BattlePass)
                marked << Catalogue::NameOf(kind).English + QString::number(item.Id);
    for (const auto& piece : CosmeticCardsService::Views())
        if (piece.UnlockMethod == CosmeticCardUnlockType::Bp)
            marked << CosmeticCardsService::NameOf(piece.Type) + QString::number(piece.id);
    // Walks through the events by numeric value. An event added to the enum outside the range from
    // GOT to Summer would not be examined.
    for (auto event = static_cast<int>(BP2Event::GOT); event <= static_cast<int>(BP2Event::Summer); ++event)
        for (const auto& level : PassRewards::LevelsOf(static_cast<BP2Event>(event)))
            for (const auto& [type, id] : level)
                if (const auto kind = BP2Rewards::ItemKindOf(type))
                    brought << Catalogue::NameOf(*kind).English + QString::number(id);
                else if (const auto part = BP2Rewards::CardPartOf(type))
                    brought << CosmeticCardsService::NameOf(*part) + QString::number(id);
    // Sorting removes the order but keeps duplicates, so an item brought twice fails the test just
    // like one that is marked but never brought.
    marked.sort();
    brought.sort();
    EXPECT_EQ(marked.join(' ').toStdString(), brought.join(' ').toStdString());
}

TEST_F(BattlePass, TheTestEventNeedsDebugModeAndAnotherEventResetsProgress)
{
    Configuration::Set("Debug/TestBp", "Chinese");
    Step(2);
    EXPECT_FALSE(core.Has<BP2>());

    Configuration::Set("Build/IsDebugMode", "true");
    Preferences::Set("BP2Boost", "Chinese|10");
    Restart();
    // The title data announces Summer, but in debug mode the configured test event takes
    // precedence, so the Chinese record counts.
    Begin({{"BP2Data", "Chinese-4-0-0"}, {"BP2Reward", "Chinese|Premium|1|1"}});
    EXPECT_EQ(LevelAndProgress(), std::pair(4, 0));

    // A change of event must drop the old level, pass and boost, and replace the rewards rather
    // than add to them: two tracks of MaxLevel + 1 entries remain.
    BP2Service::StartTestEvent(BP2Event::Nowruz, 30);
    Step(2);
    EXPECT_EQ(LevelAndProgress(), std::pair(0, 0));
    EXPECT_EQ(BP2Service::PassHeld(), BP2UnlockType::Free);
    EXPECT_EQ(core.Count<BP2Reward>(), 2u * (BP2Service::MaxLevel + 1));
    EXPECT_FALSE(core.Has<BP2Boost>() || Preferences::Has("BP2Boost"));
}

TEST_F(BattlePassOnline, BuyingAPassBeforeTheClaimsArriveKeepsThem)
{
    const auto* view = new BP2View; // `World` deletes it.
    ASSERT_TRUE(RunUntil([] { return core.Has<BP2Level>(); }));
    RunFor(1);
    EXPECT_TRUE(view->property("isRunning").toBool());
    // Returns to the state before the user data arrived. Replacing `BP2` by itself makes the
    // season load anew, now without that data, so the level disappears.
    core.Holder<Backend>().Remove<UserData>();
    core.Replace<BP2>(core.Get<BP2>());
    Step(2);
    ASSERT_FALSE(core.Has<BP2Level>());
    EXPECT_FALSE(view->property("isRunning").toBool()) << "it would show the first level";
    // The pass is bought while the claims are unknown. The record must end up with both Premium
    // from the purchase and the two free claims that arrive afterwards; writing it too early would
    // lose the claims.
    ZarinpalShop::OnProductClicked(8001);
    Step(2);
    BackendUserDataService::UpdateUserData({{"BP2Reward", "Summer|Free|1-1|0-0"}});
    core.Holder<Backend>().Replace<UserData>();
    RunFor(1);
    EXPECT_EQ(core.Get<BP2Level>().value, 10);
    EXPECT_EQ(Stored("BP2Reward").left(21).toStdString(), "Summer|Premium|1-1-0-");
}

TEST_F(BattlePassOnline, WorksFromTheFirstLoginOfANewNakamaAccount)
{
    // With these requests refused, the season must still start and the claim must survive the
    // restart, which the rejected second click confirms.
    server.Fail("/Client/", Local::Failure::Refusal());
    ASSERT_TRUE(RunUntil([] { return bool(BP2Rewards::FirstClaimable()); }, 10));
    ASSERT_TRUE(BP2View::OnRewardClicked(0, false));
    RunFor(2);
    Restart();
    ASSERT_TRUE(RunUntil([] { return core.Has<BP2Level>(); }, 10));
    EXPECT_FALSE(BP2View::OnRewardClicked(0, false));
}

TEST(BattlePassScreens, RewardsLevelsAndThePassCanBeObtainedByTouch)
{
    const FreshDevice device;
    Preferences::Set("passedFirstTimeForBp2StarterView", 1);
    Preferences::Set("Summer2025", 1);
    TestServer server;
    server.TitleSetup.Set("BP2", SummerOnDay(0));
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"BP2Data", "Summer-1-10-0%2-1|17-0|1-0"}});
    Stage stage;
    const auto tap = [&](const QString& name) {
        EXPECT_TRUE(stage.Tap(name)) << name.toStdString();
        stage.RunFor(0.8f);
    };
    ASSERT_TRUE(stage.GoToMenu());
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("See the rewards"); }, 5));
    stage.RunFor(0.5f);
    tap("See the rewards");
    const auto credit = core.Get<Credit>().Value;
    tap("free reward 1");
    EXPECT_EQ(core.Get<Credit>().Value, credit + 500);
    tap("premium reward 2");
    tap("magnified");

    tap("Quests");
    EXPECT_TRUE(stage.Find("DONE"));
    tap("Close");
    for (int time = 0; time < 2; ++time) {
        tap("Level up");
        EXPECT_TRUE(stage.Find("Five levels"));
        tap("Close");
    }

    // The plus pass adds ten levels, so it isn't offered when only nine are left. The second round
    // leaves the window open, because the purchase below continues in it.
    for (const auto& [level, offersTenMore] : {std::pair{BP2Service::MaxLevel - 9, false}, {1, true}}) {
        core.Replace<BP2Level>(level);
        stage.RunFor(0.5f);
        tap("Go premium");
        EXPECT_TRUE(stage.Find("Buy the pass"));
        EXPECT_EQ(stage.Find("Buy the plus pass") != nullptr, offersTenMore);
        if (!offersTenMore)
            tap("Close");
    }
    tap("Buy the plus pass");
    tap("Great");
    EXPECT_FALSE(stage.Find("Go premium"));
    const auto levels = ItemsInside<BP2View>(stage.Window.contentItem()).front()->Levels()->All();
    // Level 1 plus ten gives 11. The pass also opens premium rewards of levels passed earlier, so
    // level 0 can be claimed, while 12 is still out of reach.
    for (const auto& [level, canBeClaimed] : {std::pair{0, true}, {11, true}, {12, false}})
        EXPECT_EQ(levels[level]["premium"].toMap()["canBeClaimed"].toBool(), canBeClaimed) << level;
    EXPECT_EQ(ItemsInside<BP2BarView>(stage.Window.contentItem()).front()->property("shownLevel"), 11);
    tap("premium reward 0");
    tap("Close");
    tap("Battle pass");
    const auto stored = server.PlayFab().UserData(server.MyPlayFabId());
    EXPECT_EQ(stored["BP2Data"], "Summer-11-10-0%2-1|17-0|1-0");
    EXPECT_EQ(stored["BP2Reward"], ClaimsOf("0-1", "1"));

    core.Replace<BP2Level>(BP2Service::MaxLevel - 4);
    BP2Service::AddExperience(1);
    stage.RunFor(3);
    tap("Level up");
    EXPECT_TRUE(stage.Find("One level"));
    EXPECT_FALSE(stage.Find("Five levels")) << "only four are left";

    // Day 30 is the exclusive end of the season. The purchase window is still open at this moment
    // and has to disappear as well.
    core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addDays(30));
    stage.RunFor(1);
    EXPECT_FALSE(stage.Find("One level") || stage.Find("battle-pass") || stage.Find("Battle pass")) << "the season is over";
}
