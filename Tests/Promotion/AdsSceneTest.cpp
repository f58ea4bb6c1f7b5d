/*
 * Plays the app by touch with fake ads and checks when an ad may appear and what has to wait for
 * it: the result of a match, questions in the menu, the contents of a loot box. Most tests follow
 * one pattern: bring about the moment that calls for an ad, check that nothing shows too early,
 * let the ad pass, then expect the held-back window within a few seconds. The last test covers
 * pausing, where a minimised window counts in the menu but not during a search or match.
 */
#include "Engine/FramePacer.h"
#include "Engine/Preferences.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/VideoOfferingFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Promotion/Notifications/NotificationService.h"
#include "Features/Promotion/RateUsFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Features/Table/TableServices/SharedViewService.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/OnlineScene.h"

namespace {

class AdsScene : public OnlineScene {
protected:
    AdsScene() : OnlineScene({540, 960}) { }

    // Windows opened at the start would catch the taps of a test. They are closed one by one until
    // no "Close" is left, with a second for each to go away.
    void SetUp() override
    {
        OnlineScene::SetUp();
        while (stage.Tap("Close"))
            stage.RunFor(1);
    }

    static bool IsAdShown() { return bool(NewAdvertisementMono::instance().Networks.Screen.Shown()); }

    static bool DoCoinsFly() { return CreditCoinsParent::instance().Flying > 0; }

    // Both waits are needed: "no ad is shown" is already true before the ad starts, so the second
    // alone would pass at once.
    void LetAdPass()
    {
        EXPECT_TRUE(stage.RunUntil(IsAdShown, 20));
        EXPECT_TRUE(stage.RunUntil([] { return !IsAdShown(); }, 5));
    }
};

} // namespace

TEST_F(AdsScene, TheResultOpensAfterTheInterstitialAndItsVideoPaysOnce)
{
    FakeAds fakeAds(stage, {});
    Peer rival(server.PlayFab().FindOrCreatePlayer("rival's phone"), server.Port(Local::Ports::Rooms));
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    // The match is played until it has a winner or an ad is up. The limit of 1000 taps at 0.2
    // seconds allows 200 seconds of play, so a stuck match cannot loop for ever.
    for (int taps = 0; taps < 1000 && OnlinePlayer::WinnerSeats().isEmpty() && !IsAdShown(); ++taps) {
        OnlinePlayer::TapTowardsMove(stage.Fingers());
        stage.RunFor(0.2f);
    }
    LetAdPass();
    EXPECT_FALSE(stage.Find("score"));

    // The match may end either way, and the offer differs: one text promises 2 gems, the other
    // half of what was lost. Both are accepted, and only the first raises the expected gem count.
    const auto offer = [this] { return stage.Find("Get 2 gems") ? stage.Find("Get 2 gems") : stage.Find("Get half back"); };
    ASSERT_TRUE(stage.RunUntil(offer, 20));
    const auto gems = core.Get<Gem>().Value + (stage.Find("Get 2 gems") ? 2 : 0);
    // The double tap must not lead to a second video or a second payment, so the second WatchVideo
    // has to fail.
    stage.Tap(offer());
    stage.Tap(offer());
    EXPECT_TRUE(fakeAds.WatchVideo());
    EXPECT_FALSE(fakeAds.WatchVideo());
    EXPECT_TRUE(stage.Find("score"));
    EXPECT_FALSE(offer());
    EXPECT_EQ(core.Get<Gem>().Value, gems);
}

TEST(AdAtTheEndOfASet, StartsAfterTheLastCaptureUnlessThePlayerLeaves)
{
    const FreshDevice device;
    Stage stage{{540, 960}};
    ASSERT_TRUE(stage.GoToMenu());
    const FakeAds fakeAds(stage, {});
    const auto isAdUp = [] { return NewAdvertisementMono::instance().IsAdShowing(); };
    // The round in which the player leaves comes first and shows no ad. The loop below then taps
    // "Play" until a new match has given the player the turn.
    for (const auto leaves : {true, false}) {
        while (!Seats::IsLocalInTurn()) {
            stage.Tap("Play");
            stage.RunFor(0.5f);
        }
        stage.RunFor(3);
        // This sets up the end of a set: 5C lies on the table, the local player was the last to
        // collect and so receives it, and a turn change with a timer of 0 is due at once.
        Players::LayOutCards({.Table = "5C"});
        const auto* last = InstantiateService::instance().ViewOf(Players::CardCalled("5C"));
        game.Replace<LastCollectorPlayer>(Seats::LocalId());
        if (leaves)
            stage.Tap("Leave");
        stage.RunFor(1);
        game.Create<ChangeTurn>().Add<DecreasingTimer>(0.f);
        stage.RunFor(0.1f);
        if (leaves) {
            // The first tap on "Leave" came before the set ended and this one confirms it. Leaving
            // in between must cancel the ad.
            ASSERT_TRUE(stage.Tap("Leave"));
            EXPECT_FALSE(stage.RunUntil(isAdUp, 15));
            continue;
        }
        ASSERT_TRUE(stage.RunUntil(isAdUp, 5));
        const auto* pile = SharedViewService::instance().BotCollectTransform;
        // The last card must have reached the pile before the ad covers the table. Rounding to
        // whole points ignores tiny differences in position.
        EXPECT_EQ(last->mapToScene({}).toPoint(), pile->mapToScene({}).toPoint());
        EXPECT_FALSE(stage.Find("score"));
        EXPECT_TRUE(stage.RunUntil([&] { return !isAdUp(); }, 10));
        stage.RunFor(0.5f);
        EXPECT_TRUE(stage.Find("score"));
    }
}

TEST_F(AdsScene, WindowsOfTheMenuOpenAfterItsAd)
{
    const FakeAds cinema(stage, {});
    Peer rival(server.PlayFab().FindOrCreatePlayer("rival's phone"), server.Port(Local::Ports::Rooms));
    rival.TableMode = "OnlineStandardMatch";
    rival.Variant = "1RM";
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch(3);
    ASSERT_TRUE(stage.RunUntil([] { return game.Count<InHandCard>() > 0; }, 15));
    rival.Leave();
    ASSERT_TRUE(stage.RunUntil([] { return !OnlinePlayer::WinnerSeats().isEmpty(); }, 5));
    // Two questions are now due in the menu, this one and the friend request below. Neither may be
    // visible right after the ad, and whichever opens first satisfies the final check.
    core.Create<ShowRateUs>();
    ASSERT_TRUE(stage.RunUntil([] { return BackButtonManager::instance().property("isTableHidden").toBool(); }, 20));
    stage.RunFor(1.5f);
    core.Replace<IngameFriendRequestReceived>(rival.Id);
    LetAdPass();
    const auto isQuestionShown = [this] { return stage.Find("rate-us") || stage.Find("opponent-friend-request"); };
    EXPECT_FALSE(isQuestionShown());
    EXPECT_TRUE(stage.RunUntil(isQuestionShown, 5));
}

TEST_F(AdsScene, ALootBoxOpensAfterItsInterstitial)
{
    FakeAds fakeAds(stage, {});
    core.Replace<NumberOfOwnedLootBoxes>(2);
    core.Replace<LootBoxChances>(101);
    core.Replace<BoostedAccount>(1);
    const auto coins = core.Get<Credit>().Value;
    ASSERT_TRUE(stage.Tap("Loot boxes"));
    stage.RunFor(1);
    ASSERT_TRUE(stage.Tap("Open"));
    EXPECT_TRUE(stage.RunUntil(IsAdShown, 20));
    // The coins are credited while the ad is still up, but the counter, the flying coins and the
    // boost text must not give that away yet.
    EXPECT_GT(core.Get<Credit>().Value, coins);
    const auto isBoostShown = [this] { return stage.Find("+1000 Coins (Boost)!"); };
    const auto doesAnythingTell = [&] { return DoCoinsFly() || CreditView::instance().Shown != coins || isBoostShown(); };
    EXPECT_FALSE(stage.RunUntil(doesAnythingTell, 0.5f)) << "the lid is still on";
    LetAdPass();
    EXPECT_TRUE(stage.RunUntil(DoCoinsFly, 1));
    EXPECT_TRUE(stage.RunUntil(isBoostShown, 1));
    const auto isOpened = [this] { return stage.Find("Next box"); };
    // The button for the next box must come later than 1.5 seconds after the boost text, but
    // within 3.5 seconds.
    EXPECT_FALSE(stage.RunUntil(isOpened, 1.5f));
    EXPECT_TRUE(stage.RunUntil(isOpened, 2));
    EXPECT_EQ(core.Get<NumberOfOwnedLootBoxes>().Value, 1);
    ASSERT_TRUE(stage.Tap("Next box"));
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("Open"));
}

TEST(StartUpAd, WaitsForTheMenu)
{
    const FreshDevice device;
    TestServer server;
    // These values have to be stored before the Stage is created, so that the app finds them when
    // it starts.
    Preferences::Set("AppOpened_AdPurposes", 1);
    Preferences::Set("FirstTimeStep", 5);
    Stage stage{{540, 960}};
    const auto isAdShown = [] { return NewAdvertisementMono::instance().Networks.Screen.Shown() != nullptr; };
    ASSERT_TRUE(stage.RunUntil(NewAdvertisementMono::Exists, 60));
    const FakeAds fakeAds(stage, {});
    // Being in the menu state is not enough: the header must also have faded in fully. Until then
    // neither an ad nor a video offer may exist.
    while (!core.Is<OnMainMenu>() || MenuClass::instance().HeaderAndFoooterMenuParent->opacity() < 1) {
        stage.RunFor(0.1f);
        ASSERT_FALSE(isAdShown() || core.Has<CurrentVideoOffering>());
    }
    EXPECT_TRUE(stage.RunUntil(isAdShown, 5));
}

TEST_F(AdsScene, AMinimisedWindowPausesTheMenuButNoSearchOrMatch)
{
    // A target of 10 frames per second is taken as the sign of a pause. The other effects must
    // agree with it: a paused app drops its mirror connection and schedules two notifications,
    // while a running one keeps the connection and has none scheduled.
    const auto isPausedAs = [this](Qt::WindowState state) {
        stage.Window.setWindowState(state);
        stage.RunFor(1);
        const auto isPaused = FramePacer::TargetFrameRate == 10;
        EXPECT_EQ(VelloranMirror::IsEstablished(), !isPaused);
        EXPECT_EQ(NotificationService::instance().Notifications.Scheduled().size(), isPaused ? 2u : 0u);
        return isPaused;
    };
    EXPECT_TRUE(isPausedAs(Qt::WindowMinimized));
    EXPECT_FALSE(isPausedAs(Qt::WindowNoState));

    Peer rival(server.PlayFab().FindOrCreatePlayer("rival's phone"), server.Port(Local::Ports::Rooms));
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    EXPECT_FALSE(isPausedAs(Qt::WindowMinimized));
    // The same stall that forfeits a match further down must do no harm during a search, so a
    // match still has to start.
    stage.Window.Step(FramePacer::LongestStall + 1);
    ASSERT_TRUE(stage.RunUntil([] { return game.Count<InHandCard>() > 0; }, 15));
    EXPECT_FALSE(isPausedAs(Qt::WindowMinimized));
    EXPECT_TRUE(rival.IsInRoom());

    // A long stall of the process counts as a pause, which forfeits the match.
    stage.Window.Step(FramePacer::LongestStall + 1);
    stage.RunFor(1);
    EXPECT_EQ(OnlinePlayer::WinnerSeats(), QString::number(rival.Seat));
    // The forfeit counts as one leave of the day, just as if the player had left.
    EXPECT_EQ(LeaveGamePenalty::LeavesToday(), 1);
}
