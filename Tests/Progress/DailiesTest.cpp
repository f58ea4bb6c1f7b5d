/*
 * Checks the content that renews itself with time or play: loot boxes, daily challenges, the daily
 * reward with its envelope, and festivals. `LootBoxes` advances the systems step by step. `Days`
 * sets the test server's clock and then restarts, so that the application learns the date by
 * logging in. The fixtures built on `FreshDevice` find and tap things by name on a `Stage`. The
 * tests share the global `core` and the preferences: they put a request or a state there, let time
 * run, and then read the balances and components that result.
 */
#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/BazarFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BoostedDailyRewardFeature/BoostedDailyRewardView.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/FestivalsFeature/CurrentFestivalView.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

namespace {

/// Converts a time on the application's clock to UTC. The application's clock is three and a half hours ahead.
QDateTime GameTime(const QString& text)
{
    // The text ends with the minutes, so the seconds and the offset are added here. For example,
    // "2023-12-30T00:01" becomes 20:31 UTC on 29 December, so the game's day and the UTC day can
    // differ.
    return QDateTime::fromString(text + ":00+03:30", Qt::ISODate).toUTC();
}

int Coins()
{
    return core.Get<Credit>().Value;
}

int Gems()
{
    return core.Get<Gem>().Value;
}

DailyChallengeMode Challenge()
{
    return core.Get<CurrentDailyChallengeMode>().CurrentMode;
}

struct LootBoxes : World {
    LootBoxes() { Step(); }

    // Delivers the table as title data, the way a back end would, and lets the systems read it.
    // `Backend` is set first because the title data is attached to its holder.
    void SetChances(const QString& text)
    {
        core.Set<Backend>();
        core.Holder<Backend>().Replace<TitleData>(QHash<QString, QString>{{"LootBoxChances", text}});
        Step();
    }
};

TEST_F(LootBoxes, DrawOnlyAllowedPrizesByTheirChances)
{
    // A fixed seed makes the draws repeatable, so the tolerances below cannot fail by chance from
    // one run to the next.
    Random::Seed(7);
    // The two tables complement each other. A zero or an unreadable entry such as "x" must leave
    // the earlier chance in place, so the result is 10 for credit, 20 for stickers, 25 for card
    // backs and 10 for titles.
    SetChances("0-0-25-10-0");
    SetChances("10-20-x-0-0");
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    std::map<LootTypes, int> types;
    std::map<ProductQuality, int> stickers;
    std::set<const CatalogueItem*> seen;
    int festive = 0;
    // The expected counts below add up to 10,100, which is 100 draws for each of 101 units of
    // chance. Avatars get the remaining units: 101 - 65 = 36, or 3,600 draws.
    for (int i = 0; i < 10'100; ++i) {
        const auto [type, id] = LootBoxService::DrawPrize();
        ++types[type];
        // Credit is an amount of coins and has no catalogue entry to look up.
        if (type == LootTypes::Credit)
            continue;
        const auto* item = Catalogue::Find(LootBoxService::PrizeKindOf(type)->Catalogue, id);
        // This must stop the test, because the next checks dereference the item.
        ASSERT_TRUE(item);
        ASSERT_FALSE(item->Default || item->Gif || item->BadWord || item->BattlePass || item->UnlockMthd == UnlockMethod::Achievement)
            << id;
        // Yalda is the current festival, so its items may be drawn along with those of no
        // festival. Items of other festivals may not.
        ASSERT_TRUE(item->FestivalObjectMode == FestivalMode::None || item->FestivalObjectMode == FestivalMode::Yalda) << id;
        festive += item->FestivalObjectMode == FestivalMode::Yalda;
        if (type == LootTypes::Emoji) {
            ++stickers[item->Quality];
            seen.insert(item);
        }
    }
    using enum LootTypes;
    // The spread is widest for avatars, with a standard deviation of about 48 draws. A tolerance
    // of 160 is more than three times that.
    for (const auto& [type, expected] : {std::pair{Credit, 1000}, {Emoji, 2000}, {CardBack, 2500}, {Title, 1000}, {Avatar, 3600}})
        EXPECT_NEAR(types[type], expected, 160) << static_cast<int>(type);
    EXPECT_GT(festive, 0);
    // Each prize tier contains the stickers of one quality. Any stickers above epic quality would be in every tier, and reduce the share
    // of the tier's own stickers.
    const auto shared = std::ranges::count_if(seen, [](auto* item) { return item->Quality > ProductQuality::Epic; });
    // The 2,000 sticker draws split into 1,100, 600 and 300 by tier. With 9 stickers of its own
    // and 1 shared, the first tier would yield 1,100 * 9 / 10 = 990 common ones. The `max` avoids
    // a division by zero if a tier showed no sticker at all.
    for (const auto& [quality, ofTier] :
        {std::pair{ProductQuality::Common, 1100}, {ProductQuality::Rare, 600}, {ProductQuality::Epic, 300}}) {
        const auto own = std::ranges::count(seen, quality, &CatalogueItem::Quality);
        EXPECT_NEAR(stickers[quality], ofTier * own / std::max(1L, own + shared), 80) << ofTier;
    }

    // The stickers' chance now covers all 101 units, but the mode set next has none to give. The
    // draw must then fall back to credit and not return an item that does not exist.
    SetChances("0-101-0-0-0");
    core.Replace<BazarMode>(BazarModes{});
    EXPECT_EQ(LootBoxService::DrawPrize().Type, Credit) << "this mode lists no stickers";
}

TEST_F(LootBoxes, UnlockNewItemsAndPayForOwnedOnes)
{
    using enum LootTypes;
    for (const auto& [type, duplicate] : {std::pair{CardBack, 800}, {Avatar, 1000}, {Emoji, 250}, {Title, 500}}) {
        const auto kind = LootBoxService::PrizeKindOf(type)->Catalogue;
        // The first item that is not a default one is not owned at the start, so the first prize
        // really unlocks something.
        const auto id = std::ranges::find(Catalogue::Items(kind), false, &CatalogueItem::Default)->Id;
        const auto before = Coins();
        // The same prize arrives twice. The first one unlocks the item and pays nothing, and the
        // second pays the compensation. `before` is read once, so `paid` is the total after both:
        // for a card back, 0 and then 800.
        for (const auto paid : {0, duplicate}) {
            core.Create<LootType>(type, id);
            Step(3);
            EXPECT_TRUE(Catalogue::IsOwned(kind, id));
            EXPECT_EQ(Coins() - before, paid);
        }
    }
}

TEST_F(LootBoxes, ComeWithEveryTenthLevelAndSurviveARestart)
{
    // Sets the total experience to this many levels of 500 points, plus a rest, and returns the
    // number of boxes owned afterwards.
    const auto gain = [this](int levels, int points) {
        // The current level is recorded as the previous one before the experience changes. The
        // systems can then see which levels lie between the two.
        core.Holder<Xp>().Replace<PreviousLevel>(core.Holder<Xp>().Get<Level>().value).Replace<Xp>(levels * 500 + points);
        Step(3);
        return LootBoxService::OwnedBoxes();
    };
    // One box is there before level 10 is reached. Level 10 adds the second. Fifty more points
    // stay within that level and add none, and the jump from 10 to 21 passes level 20 and adds the
    // third.
    EXPECT_EQ(gain(9, 0), 1);
    EXPECT_EQ(gain(10, 0), 2);
    EXPECT_EQ(gain(10, 50), 2);
    EXPECT_EQ(gain(21, 0), 3);
    // The application ends after the click but before `LootAnimationDone`. A box that was not
    // fully opened must not be lost.
    core.Create<OnLootBoxClicked>();
    Step();
    Restart();
    Step();
    EXPECT_EQ(LootBoxService::OwnedBoxes(), 3) << "the lid was still on";
    // There are three boxes and four rounds. The extra click must find nothing to open and must
    // not push the count below zero.
    for (int i = 0; i < 4; ++i) {
        core.Create<OnLootBoxClicked>();
        Step();
        core.Create<LootAnimationDone>();
        Step();
    }
    Restart();
    Step();
    EXPECT_EQ(LootBoxService::OwnedBoxes(), 0);
}

struct Days : OnlineWorld {
    // The clock has to be set before the restart, because the login that follows brings the
    // server's time. The challenge's step shows that the day's state has arrived. A failed
    // assertion leaves this helper but not the test that called it.
    void StartAt(const QString& time)
    {
        server.SetClock(GameTime(time));
        Restart();
        ASSERT_TRUE(RunUntil([] { return core.Has<CurrentDailyChallengeStep>(); }));
        RunFor(0.5f);
    }

    /// Reports the challenge as completed. Returns whether the player got the reward.
    bool Meet(DailyChallengeMode mode)
    {
        const auto boxes = LootBoxService::OwnedBoxes();
        const auto gems = Gems();
        core.Create<RequestChallenge>(mode);
        RunFor(0.3f);
        // The request has to be consumed even if it does not match the open challenge. Otherwise
        // it could still count later.
        EXPECT_EQ(core.Count<RequestChallenge>(), 0u);
        // A reward is one box and three gems together. This also holds when nothing is paid, as
        // both sides are then 0.
        EXPECT_EQ(Gems() - gems, 3 * (LootBoxService::OwnedBoxes() - boxes));
        return LootBoxService::OwnedBoxes() == boxes + 1;
    }

    /// Starts the application at this time. Returns the day whose daily reward is offered, or 0.
    int OfferedAt(const QString& time, int streak)
    {
        StartAt(time);
        // Simulate a match during which the first video is loaded.
        core.Set<OnMainMenu>(false);
        core.Set<VideoAdReadyToShow>();
        // The login brings its own count of days, so the wanted one replaces it after the start
        // and before the menu opens.
        core.Replace<NumberOfConsecutiveArrivalDays>(streak);
        Step(2);
        core.Set<OnMainMenu>();
        RunFor(6);
        return core.Has<DailyReward_Consecutive>() ? core.Get<DailyReward_Consecutive>().day : 0;
    }

    void Claim()
    {
        core.Create<ClickOnDailyRewardReceived>();
        RunFor(0.5f);
    }
};

TEST_F(Days, BringOneChallengeEachByTheServersTime)
{
    // The times include the end of a week, New Year, and the same day a year later.
    std::optional<DailyChallengeMode> last;
    // The first two times are three minutes apart and on either side of the game's midnight, but
    // both fall on 29 December in UTC (20:28 and 20:31). Choosing the challenge by the UTC day
    // would fail here.
    for (const auto* time : {"2023-12-29T23:58", "2023-12-30T00:01", "2023-12-31T23:58", "2024-01-01T00:01", "2024-12-30T12:00"}) {
        SCOPED_TRACE(time);
        StartAt(time);
        const auto today = Challenge();
        // `exchange` returns the previous day's challenge and stores today's. On the first pass
        // the previous one is empty and so differs from any challenge.
        EXPECT_NE(today, std::exchange(last, today));
        StartAt(time);
        EXPECT_EQ(Challenge(), today);
        // The next mode, wrapped around at 23, is certain to differ from today's: 22 gives 0.
        // Reporting it must neither pay nor use up the open challenge, which the next line still
        // completes.
        EXPECT_FALSE(Meet(static_cast<DailyChallengeMode>((static_cast<int>(today) + 1) % 23)));
        EXPECT_TRUE(Meet(today));
        EXPECT_FALSE(Meet(today));
        // The completion has to be remembered across a restart, or each start would pay again.
        StartAt(time);
        EXPECT_FALSE(DailyChallenges::HasOpenChallenge());
        EXPECT_FALSE(Meet(today));
    }
}

TEST_F(Days, BringAMemberThreeChallenges)
{
    StartAt("2024-03-05T10:00");
    const auto first = Challenge();
    EXPECT_TRUE(Meet(first));
    EXPECT_FALSE(DailyChallenges::HasOpenChallenge());
    // The membership is bought after the day's only challenge was completed. That one counts as
    // the first of the three, so two are left for today.
    core.Create<BoughtPlusMemberShip>(30);
    RunFor(6);
    EXPECT_NE(Challenge(), first);
    StartAt("2024-03-05T10:02");
    EXPECT_TRUE(Meet(Challenge()));
    EXPECT_TRUE(Meet(Challenge()));
    EXPECT_FALSE(DailyChallenges::HasOpenChallenge());
    EXPECT_FALSE(Meet(Challenge()));

    StartAt("2024-03-06T23:50");
    EXPECT_TRUE(Meet(Challenge()));
    // The clock passes midnight during a match, without a restart. Two challenges are completed in
    // this run, yet the step ends at 1, because the second belongs to the new day.
    core.Set<OnMainMenu>(false);
    core.Replace<PlayfabTime>(GameTime("2024-03-07T00:05"));
    EXPECT_TRUE(Meet(Challenge()));
    EXPECT_EQ(core.Get<CurrentDailyChallengeStep>().Step, 1) << "the match has lasted into the new day";
}

TEST_F(Days, OfferTheirRewardUntilItIsClaimed)
{
    // The very first start of an installation offers no reward. The other tests set
    // "passedFirstTimeForDailyReward" to get past this rule.
    EXPECT_EQ(OfferedAt("2023-12-29T10:00", 1), 0) << "the first start";
    // An unclaimed reward has to be offered again on each start of the same day. After the claim,
    // the next offer comes with the next day.
    EXPECT_EQ(OfferedAt("2023-12-29T20:00", 1), 1);
    EXPECT_EQ(OfferedAt("2023-12-29T23:58", 1), 1);
    EXPECT_EQ(OfferedAt("2023-12-30T00:01", 2), 2);
    EXPECT_EQ(OfferedAt("2023-12-30T09:00", 2), 2);
    Claim();
    EXPECT_EQ(OfferedAt("2023-12-30T23:58", 2), 0);
    // Streaks of more than five days keep the fifth reward. A shorter streak leads back to its own
    // day, as the 3 below shows.
    EXPECT_EQ(OfferedAt("2023-12-31T12:00", 7), 5);
    Claim();
    EXPECT_EQ(OfferedAt("2024-01-01T12:00", 8), 5);
    EXPECT_EQ(OfferedAt("2024-01-02T12:00", 3), 3);
}

TEST_F(Days, TheSameDayOfAnotherYearHasItsOwnReward)
{
    Preferences::Set("passedFirstTimeForDailyReward", 1);
    EXPECT_EQ(OfferedAt("2024-02-29T10:00", 1), 1);
    Claim();
    EXPECT_EQ(OfferedAt("2024-02-29T11:00", 1), 0);
    EXPECT_EQ(OfferedAt("2024-03-01T10:00", 2), 2);
    Claim();
    // The reward for 1 March was claimed a year earlier. A record without the year would block
    // this one.
    EXPECT_EQ(OfferedAt("2025-03-01T10:00", 1), 1);
    // 2 March 2025 is day 61 of its year (31 + 28 + 2). The number alone has to count as a claim,
    // and it still does below, when the full date is deleted.
    Preferences::Set("RecivedDailyRewardTime", 61);
    RunFor(6);
    EXPECT_EQ(OfferedAt("2025-03-02T10:00", 2), 0) << "claimed on another device";
    Preferences::Delete("RecivedDailyRewardDate");
    EXPECT_EQ(OfferedAt("2025-03-02T10:00", 2), 0) << "claimed in an older version";
}

TEST_F(Days, BeginAfterALoginToEitherBackEnd)
{
    Preferences::Set("passedFirstTimeForDailyReward", 1);
    // Each pass refuses the requests to one back end, so the other must supply the date, the
    // challenge and the streak by itself.
    for (const auto* other : {"/Client/", "/v2/"}) {
        SCOPED_TRACE(other);
        // Without this, the second pass could pass with the challenge stored by the first. The
        // same holds for the claim deleted at the end of the loop.
        Preferences::Delete("GetCurrentDailyChallenge");
        server.Fail(other, Local::Failure::Refusal());
        StartAt("2024-03-05T10:00");
        core.Set<OnMainMenu>();
        core.Set<VideoAdReadyToShow>();
        RunFor(10);
        EXPECT_TRUE(DailyChallenges::HasOpenChallenge());
        EXPECT_TRUE(core.Has<NumberOfConsecutiveArrivalDays>());
        EXPECT_TRUE(core.Has<DailyReward_Consecutive>());
        server.StopFailing();
        Preferences::Delete("RecivedDailyRewardTime");
    }
}

TEST_F(Days, AlsoBeginInAGameLeftOpen)
{
    Preferences::Set("passedFirstTimeForDailyReward", 1);
    ASSERT_EQ(OfferedAt("2024-03-05T10:00", 1), 1);
    Claim();
    const auto first = Challenge();
    EXPECT_TRUE(Meet(first));
    EXPECT_FALSE(DailyChallenges::HasOpenChallenge());

    // The server's time is replaced without a restart or a login. The systems must notice the new
    // day themselves, which also raises the streak from 1 to 2.
    core.Replace<PlayfabTime>(GameTime("2024-03-06T09:00"));
    RunFor(8);
    EXPECT_NE(Challenge(), first);
    EXPECT_TRUE(DailyChallenges::HasOpenChallenge());
    EXPECT_TRUE(core.Is<DailyRewardClaimable>());
    EXPECT_EQ(core.Get<DailyReward_Consecutive>().day, 2);
}

TEST_F(Days, PayTheirRewardAndItsEnvelopeOnce)
{
    Preferences::Set("passedFirstTimeForDailyReward", 1);
    ASSERT_EQ(OfferedAt("2024-03-04T10:00", 1), 1);
    const auto before = Coins();
    Claim();
    EXPECT_TRUE(core.Has<BoostedAccount>());
    // The envelope of this reward contains a boost that doubles coins. It must not apply to the
    // coins of the same claim, so they stay at 500.
    EXPECT_EQ(Coins() - before, 500) << "the envelope's boost comes after them";

    ASSERT_EQ(OfferedAt("2024-03-05T10:00", 1), 1);
    core.Replace<BoostedAccount>(4);
    const auto coins = Coins();
    const auto gems = Gems();
    // The second claim simulates a double tap. The balances below allow for one payment.
    Claim();
    Claim();
    const auto bundle = core.Holder<BoostedDailyRewardAvailable>().Get<BoostedDailyRewardContainment>().Containments;
    // Guards the indexing below. By the checks that follow, the second number of the first three
    // entries is an amount of gems, a number of boost days and a sticker's id.
    ASSERT_GE(bundle.size(), 3u);
    EXPECT_EQ(Coins() - coins, 2 * 500) << "doubled by the boost";
    EXPECT_EQ(Gems() - gems, bundle[0].second);
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Sticker, bundle[2].second));
    // The clock goes back to an hour before the claim, so none of the boost has run out: the 4
    // days held before and those from the envelope add up in full.
    StartAt("2024-03-05T09:00");
    EXPECT_EQ(core.Get<BoostedAccount>().TotalDays, 4 + bundle[1].second);
}

// `core`, `game` and the preferences are global and outlive a test. They are cleared before it, so
// that nothing leaks in, and after it, so that nothing leaks out.
struct FreshDevice : testing::Test {
    FreshDevice() { Forget(); }
    ~FreshDevice() override { Forget(); }

    static void Forget()
    {
        core.Clear();
        game.Clear();
        Preferences::Open({});
    }
};

struct DailyScreens : FreshDevice {
    DailyScreens() { EXPECT_TRUE(stage.GoToMenu()); }

    // Taps the item with this name and lets the time pass, even if there was no such item. Returns
    // whether it was there.
    bool Tap(const QString& name, float thenPass = 1)
    {
        const auto isThere = stage.Tap(name);
        stage.RunFor(thenPass);
        return isThere;
    }

    // The order matters. The server exists before the stage that connects to it, and is destroyed
    // after it. `FreshDevice` clears the global state before both are created and after both are
    // gone.
    TestServer server;
    Stage stage{{540, 960}};
};

TEST_F(DailyScreens, AVideoPaysForEveryOtherBox)
{
    FakeAds fakeAds(stage);
    EXPECT_TRUE(Windows::IsMenuFree());
    ASSERT_TRUE(Tap("Loot boxes"));
    ASSERT_TRUE(Tap("Open"));
    EXPECT_FALSE(stage.Find("Close"));
    EXPECT_EQ(core.Count<LootType>(), 0u) << "the lid is still on";
    stage.RunFor(3);
    // The short wait leaves the video open, so that `WatchVideo` can finish it.
    ASSERT_TRUE(Tap("Free box", 0.1f));
    ASSERT_TRUE(fakeAds.WatchVideo());
    stage.RunFor(1);
    ASSERT_TRUE(Tap("Loot box", 4));
    // The offer of a free box alternates. It follows the player's own box, not the one paid for by
    // a video, and returns after the bought box below.
    EXPECT_FALSE(stage.Find("Free box"));
    ASSERT_TRUE(Tap("Great"));
    EXPECT_FALSE(stage.Find("Open"));
    const auto gems = Gems();
    ASSERT_TRUE(Tap("Buy a box"));
    EXPECT_EQ(Gems(), gems - 3);
    ASSERT_TRUE(Tap("Open", 4));
    EXPECT_TRUE(stage.Find("Free box"));
}

TEST_F(DailyScreens, OpenOneByOneAtTheMenu)
{
    FakeAds fakeAds(stage);
    Preferences::Set("passedFirstTimeForDailyReward", 1);
    core.Replace<NumberOfConsecutiveArrivalDays>(1);
    stage.RunFor(0.1f);
    ASSERT_TRUE(Tap("Play", 6));
    core.Create<RequestChallenge>(Challenge());
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("Challenge complete!"));
    ASSERT_TRUE(core.Has<DailyReward_Consecutive>());
    // Both the reward and the completed challenge are ready, but their windows must wait until the
    // match is left.
    EXPECT_FALSE(stage.Find("daily-reward") || stage.Find("daily-challenge"));

    // These results are not checked. The wait below fails if the menu is not reached.
    Tap("Leave");
    Tap("Leave");
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("daily-reward"); }, 30));
    stage.RunFor(2);
    EXPECT_FALSE(stage.Find("daily-challenge"));
    ASSERT_TRUE(Tap("Claim the reward", 0.1f));
    ASSERT_TRUE(fakeAds.WatchVideo());
    stage.RunFor(1);
    EXPECT_FALSE(stage.Find("daily-challenge"));
    const auto bundle = core.Holder<BoostedDailyRewardAvailable>().Get<BoostedDailyRewardContainment>().Containments;
    // The gems are already booked, but the header must lag behind by their number until the
    // envelope reveals them.
    EXPECT_EQ(GemView::instance().Shown, Gems() - bundle[0].second) << "the header gives nothing away";
    Tap("Open the envelope", 1.5f);
    // The gems and the number have different parents, so their rectangles are compared in scene
    // coordinates.
    const auto placeOf = [](const QQuickItem* item) { return item->mapRectToScene(item->boundingRect()); };
    const auto* number = stage.Find(QString("x %1").arg(bundle[0].second));
    ASSERT_TRUE(number);
    for (const auto* gem : GemCoinsParent::instance().Handful->childItems())
        EXPECT_FALSE(gem->isVisible() && placeOf(gem).intersects(placeOf(number)));
    Tap("Open the envelope", 2.5f);
    EXPECT_EQ(GemView::instance().Shown, Gems());
    EXPECT_TRUE(stage.Find(QString("x %1").arg(bundle[0].second))) << "a tap during the reveal does nothing";
    // The first entry is already revealed. All but one of these taps reveal the others, and the
    // last one closes the envelope. The challenge's window comes after it.
    for (std::size_t i = 0; i < bundle.size(); ++i)
        ASSERT_TRUE(Tap("Open the envelope", 3));
    EXPECT_FALSE(stage.Find("reward-envelope"));
    EXPECT_TRUE(stage.Find("daily-challenge"));
}

TEST_F(DailyScreens, APartlyOpenedEnvelopeIsReplacedByTheNext)
{
    // The same view serves both days. The second claim must seal it again, although the first
    // envelope was left with entries unopened.
    const auto* envelope = ItemsInside<BoostedDailyRewardView>(stage.Window.contentItem()).front();
    for (int day = 0; day < 2; ++day) {
        core.Replace<DailyReward_Consecutive>(DailyRewards[day]).Set<DailyRewardClaimable>();
        ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("daily-reward"); }, 5));
        core.Create<ClickOnDailyRewardReceived>();
        stage.RunFor(2);
        EXPECT_FALSE(envelope->IsUnsealed);
        ASSERT_TRUE(Tap("Open the envelope", 4) && Tap("Close"));
        EXPECT_FALSE(stage.Find("daily-reward"));
    }
    EXPECT_TRUE(stage.Find("Envelope"));
}

using Festivals = FreshDevice;

TEST_F(Festivals, EachSuggestSpecialEffectsOnce)
{
    TestServer server;
    Preferences::Set("SettingSpecialParticles", "False");
    for (const auto& [festival, isAsking] : {std::pair{"Yalda", true}, {"Yalda", false}, {"Summer", true}}) {
        server.TitleSetup.Set("Festivals", QString(festival) + ",1,365");
        // Each pass creates a new stage, which acts as another start of the application. The
        // preferences stay, and so does the memory of having asked.
        Stage stage({540, 960});
        ASSERT_TRUE(stage.GoToMenu());
        const auto asks = [&] { return stage.Find("To see the festival effects, turn on special effects from the settings section."); };
        // From the second day on, the daily reward is offered. The hint about the effects must not appear while the reward's window is
        // open.
        EXPECT_FALSE(stage.Find("daily-reward") && asks());
        // Closes one window after another until none is left that could hold back the hint.
        while (stage.Tap("Close"))
            stage.RunFor(0.9f);
        EXPECT_EQ(stage.RunUntil(asks, 2), isAsking) << festival;
        server.SetClock(server.Now().addDays(1));
    }
}

TEST_F(DailyScreens, YaldaDecoratesTheMenuAndDrawsAPoem)
{
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    stage.RunFor(0.1f);
    EXPECT_TRUE(stage.Find("Special effects"));
    const auto* view = ItemsInside<CurrentFestivalView>(stage.Window.contentItem()).front();
    // The first request for a poem fails and the second succeeds. The window must stay usable in
    // between.
    server.Fail("/poems/", Local::Failure::Error(), 1);
    for (const auto arrives : {false, true}) {
        ASSERT_TRUE(Tap("Yalda"));
        ASSERT_TRUE(Tap("Draw a poem"));
        EXPECT_EQ(!view->Poem.isEmpty(), arrives);
        ASSERT_TRUE(Tap("Close", 6));
    }
    core.Set<SettingSpecialParticles>(false);
    core.Replace<CurrentFestival>(FestivalMode::Nowruz);
    stage.RunFor(1.5f);
    EXPECT_FALSE(stage.Find("Special effects"));
    EXPECT_TRUE(stage.Find("To see the festival effects, turn on special effects from the settings section."));
}

} // namespace
