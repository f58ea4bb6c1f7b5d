/*
 * Checks how ads are requested, shown and paid for: videos that call back with a reward,
 * interstitials, and the fallback from one network to the next. A test asks through the fixture or
 * AdvertisementService, lets time pass with RunFor, Step or RunUntil, and then reads the callback
 * count, the recorded events or the ad on the screen. FakeAds scripts the troubles of the
 * networks, while a few tests use a TestServer instead. Where one test runs several cases, Restart
 * begins the game anew, but the fixture's own counter has to be reset by hand.
 */
#include "Engine/Clock.h"
#include "Engine/FramePacer.h"
#include "Engine/Preferences.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Server/Promotion/PromotionPart.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/ScopedAchievements.h"
#include "Tests/Harness/TestServer.h"

namespace {

const FakeAds::Trouble noFill{"no fill"};
// Silence differs from a refusal: no answer tells the mediator to move on, so it has to wait for a
// time limit. In the interstitial cases below this moves the callback from 6 to 16 seconds.
const FakeAds::Trouble silence{.IsSilent = true};

class Ads : public World {
protected:
    static NewAdvertisementMono& Mediator() { return NewAdvertisementMono::instance(); }
    static AdScreen& Screen() { return Mediator().Networks.Screen; }

    void AskForVideo()
    {
        AdvertisementService::ShowVideoAd([this] { ++calls; });
    }
    void AskForInterstitial(bool isOnlyCached)
    {
        core.Create<ShowAd>(AdTypes::Interstitial, [this] { ++calls; }).Set<ShowOnlyCached>(isOnlyCached);
    }

    // Counts the callbacks of videos and interstitials together, so a test that mixes both has to
    // allow for the interstitial's own call.
    int calls = 0;
};

} // namespace

TEST_F(Ads, ADoubleTapShowsOneVideoOfTheFirstAvailableNetwork)
{
    // A key names a network, then optionally a step and a format, and covers what lies below it.
    // "AdMob/load" stops both AdMob formats, so TapsellPlus is next, whereas "AdMob/load/rewarded"
    // leaves rewardedInterstitial available. The last column is the expected VideoWatched, which
    // rises for the AdMob videos and not for the other two networks.
    const std::tuple<FakeAds::Troubles, QString, int> cases[] = {
        {{}, "AdMob rewarded shown", 1},
        {{{"AdMob/load/rewarded", noFill}}, "AdMob rewardedInterstitial shown", 1},
        {{{"AdMob/load", noFill}}, "TapsellPlus rewarded shown", 0},
        {{{"AdMob", noFill}, {"TapsellPlus", noFill}}, "Adivery rewarded shown", 0},
    };
    for (const auto& [troubles, shown, counted] : cases) {
        Restart();
        // VideoWatched is a preference, so a count left by the previous case would spoil the
        // expected 0 or 1.
        Preferences::DeleteAll();
        calls = 0;
        FakeAds fakeAds(troubles);
        EXPECT_TRUE(core.Is<VideoAdReadyToShow>()) << qPrintable(shown);
        // The requests come at 0, 0.7 and again 0.7 seconds. A second video after the first would
        // mean that one of the extra taps had been queued.
        for (const auto pause : {0.f, 0.7f, 0.f}) {
            RunFor(pause);
            AskForVideo();
        }
        EXPECT_TRUE(fakeAds.WatchVideo());
        EXPECT_FALSE(fakeAds.WatchVideo());
        EXPECT_EQ(fakeAds.Exchange.Events.filter("shown"), QStringList{shown});
        EXPECT_EQ(calls, 1) << qPrintable(shown);
        EXPECT_EQ(Preferences::Int("VideoWatched"), counted);
    }
}

TEST_F(Ads, AVideoWaitsForAPendingInterstitial)
{
    FakeAds fakeAds(FakeAds::Troubles{});
    AskForInterstitial(true);
    AskForVideo();
    AskForVideo();
    // The interstitial makes its callback within these 2.9 seconds, which is the first call. The
    // two video requests made meanwhile must end in one video, whose reward is the second.
    RunFor(2.9f);
    EXPECT_EQ(calls, 1) << "what follows the interstitial";
    EXPECT_TRUE(fakeAds.WatchVideo());
    EXPECT_FALSE(fakeAds.WatchVideo());
    EXPECT_EQ(calls, 2);
}

TEST_F(Ads, AVideoClosedEarlyPaysNothingButEarnsItsRevenue)
{
    FakeAds fakeAds;
    AnalyticsLog log;
    AskForVideo();
    EXPECT_TRUE(fakeAds.SkipVideo());
    EXPECT_EQ(calls, 0);
    EXPECT_EQ(log.Events, QStringList{"RevenueAd value=0.0125 currency=USD ad_platform=AdMob ad_format=rewarded precision=Estimated"});
    AskForVideo();
    EXPECT_TRUE(fakeAds.WatchVideo());
    EXPECT_EQ(calls, 1);
}

TEST_F(Ads, ClosingTheGameRightAfterAVideoKeepsItsReward)
{
    // The reward falls due between 0.5 and 1.1 seconds of watching. The test does not close the ad
    // in either pass, so the box must be saved without a close: the player ends with 1 box if the
    // video was cut short and with 2 if it was over.
    for (const auto isOver : {false, true}) {
        Restart();
        FakeAds fakeAds;
        AdvertisementService::ShowLootBoxVideo();
        ASSERT_TRUE(RunUntil([] { return Screen().Shown(); }, 2));
        RunFor(isOver ? 1.1f : 0.5f);
        // The test application keeps running, so the signal is invoked by hand. The Restart below
        // plays the next launch, which has to find the reward.
        QMetaObject::invokeMethod(qApp, "aboutToQuit");
        SceneObject::PauseAll(false);
        Restart();
        Step();
        EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 1 + isOver);
    }
}

TEST_F(Ads, AnAdThatFailsToShowIsReplaced)
{
    FakeAds fakeAds;
    fakeAds.CurrentTroubles["AdMob/show"] = {"stale"};
    int told = 0;
    const auto listener = core.Listen<Added<ShowGlobalPopUp>>([&told] { ++told; });
    AskForVideo();
    EXPECT_FALSE(fakeAds.WatchVideo());
    EXPECT_EQ(told, 1);
    fakeAds.CurrentTroubles.clear();
    AskForVideo();
    EXPECT_TRUE(fakeAds.WatchVideo());
    EXPECT_EQ(calls, 1);
}

TEST_F(Ads, TheOverlayIsHiddenDuringAVideoAndAfterAFailure)
{
    FakeAds fakeAds;
    const auto isOverlayDown = [] { return !core.Is<GlobalLoading>(); };
    // With silence neither success nor failure is reported, so a time limit has to bring the
    // overlay down within the 7 seconds.
    for (const auto& trouble : {FakeAds::Trouble(), FakeAds::Trouble{"stale"}, silence}) {
        fakeAds.CurrentTroubles["AdMob/show"] = trouble;
        AskForVideo();
        Step(2);
        EXPECT_FALSE(isOverlayDown());
        EXPECT_TRUE(RunUntil(isOverlayDown, 7));
        if (!Screen().Shown())
            continue;
        // This is long enough to earn the reward. After the close the overlay returns for up to a
        // second, and the callback is checked once it has gone again.
        RunFor(1.1f);
        Screen().Close();
        Step(2);
        EXPECT_FALSE(isOverlayDown());
        EXPECT_TRUE(RunUntil(isOverlayDown, 1));
        EXPECT_EQ(calls, 1);
    }
}

TEST_F(Ads, AMissingVideoIsReportedAndLoadingContinues)
{
    FakeAds fakeAds({{"AdMob/load", silence}, {"TapsellPlus", noFill}, {"Adivery", noFill}});
    int told = 0;
    const auto listener = core.Listen<Added<ShowGlobalPopUp>>([&told] { ++told; });
    fakeAds.CurrentTroubles.clear();
    // The requests come at 0 and 30 seconds, and both end in a message, the second within a
    // quarter of a second. The video that is loaded by then stays in the cache instead of playing
    // unasked.
    for (const auto wait : {30.f, 0.25f}) {
        AskForVideo();
        RunFor(wait);
    }
    EXPECT_EQ(told, 2);
    EXPECT_EQ(calls, 0);
    EXPECT_TRUE(Mediator().IsVideoInChach());
    EXPECT_TRUE(core.Is<VideoAdReadyToShow>());
}

TEST_F(Ads, AfterAMissingVideoTheNextAttemptFindsOne)
{
    FakeAds fakeAds({{"AdMob", noFill}, {"TapsellPlus", noFill}, {"Adivery", noFill}});
    fakeAds.CurrentTroubles.clear();
    // The first request finds no video but has to leave a load behind it, because the second finds
    // one without a wait in this test.
    for (const auto isThere : {false, true}) {
        AdvertisementService::ShowReadyVideoAd([this] { ++calls; });
        EXPECT_EQ(fakeAds.WatchVideo(), isThere);
    }
    EXPECT_EQ(calls, 1);
}

TEST_F(Ads, AVideoLoadsOnceTheInternetIsBack)
{
    FakeAds fakeAds({{"AdMob", noFill}, {"TapsellPlus", noFill}, {"Adivery", noFill}});
    fakeAds.CurrentTroubles.clear();
    // Working networks alone are not enough: nothing is loaded during this second, and the return
    // of the connection starts the new attempt.
    RunFor(1);
    EXPECT_FALSE(core.Is<VideoAdReadyToShow>());
    AppLifeCycleService::instance().IsInternetConnected = true;
    RunFor(1);
    EXPECT_TRUE(core.Is<VideoAdReadyToShow>());
}

TEST_F(Ads, AVideoIsAvailableAfterHoursOfSleep)
{
    TestServer server;
    Mediator();
    RunFor(1);
    // Both clocks move by the same 10,000 seconds, nearly three hours, so that the game and the
    // server still agree on the time.
    server.SetClock(server.Now().addSecs(10'000));
    Clock::AddSleep(10'000);
    RunFor(1);
    AskForVideo();
    EXPECT_TRUE(RunUntil([] { return Screen().Has(AdScreen::Kind::Video); }, 2));
}

TEST_F(Ads, AnAdCanBeShownOnlyOnce)
{
    FakeAds fakeAds;
    auto& network = Mediator().Networks.TapsellPlus;
    int closed = 0, failed = 0;
    const AdEvents events{.Closed = [&] { ++closed; }, .Failed = [&](const QString&) { ++failed; }};
    // Shows the same loaded ad twice. One Show must end in Closed and the other in Failed, so that
    // a caller with a used ad still gets an answer.
    const auto showTwice = [&](const LoadedAd& ad) {
        network.Show(ad, events);
        network.Show(ad, events);
    };
    network.Load(AdFormat::Rewarded, "zone", showTwice, {});
    fakeAds.WatchVideo();
    EXPECT_EQ(std::pair(closed, failed), std::pair(1, 1));
}

TEST_F(Ads, ARequestBeforeASlowNetworkHasStartedShowsAMessage)
{
    FakeAds fakeAds({{"AdMob", silence}});
    int told = 0;
    const auto listener = core.Listen<Added<ShowGlobalPopUp>>([&told] { ++told; });
    AskForVideo();
    // AdMob stays silent throughout. Requests at 0 and 50 seconds end in a message, and by 66
    // seconds the mediator must have gone on without it, so that the third request plays a video.
    RunFor(50);
    AskForVideo();
    RunFor(1);
    EXPECT_EQ(told, 2);
    RunFor(15);
    AskForVideo();
    EXPECT_TRUE(fakeAds.WatchVideo());
}

TEST_F(Ads, TheConsentFormOpensOnceAndEarlierRequestsAreDropped)
{
    TestServer server;
    // This has to be set before the mediator is created in the next line, which then holds back
    // its initialization until the form is closed.
    server.Get<Local::PromotionPart>().Ads.IsConsentRequired = true;
    Mediator();
    AskForVideo();
    RunFor(1);
    ASSERT_TRUE(Screen().Shown());
    EXPECT_EQ(Screen().Shown()->What, AdScreen::Kind::ConsentForm);
    EXPECT_FALSE(Mediator().initialized);
    Screen().Close();
    RunFor(1);
    EXPECT_FALSE(Screen().Shown());
    EXPECT_TRUE(core.Is<VideoAdReadyToShow>());
    EXPECT_EQ(calls, 0);
}

TEST_F(Ads, AnInterstitialClosesItselfAndSkipsPlusMembers)
{
    FakeAds fakeAds(FakeAds::Troubles{});
    // At 0.45 seconds the request is in progress with nothing on the screen, at 1.45 the ad is
    // open, and by 2.95 it has closed by itself and made its callback.
    AskForInterstitial(true);
    RunFor(0.45f);
    EXPECT_FALSE(Screen().Shown());
    EXPECT_TRUE(core.Is<InterstitialInProgress>());
    RunFor(1);
    EXPECT_TRUE(Screen().Shown());
    EXPECT_EQ(calls, 0);
    RunFor(1.5f);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(core.Is<InterstitialInProgress>());

    // An expiration time far ahead makes the player a Plus member. The request then leaves no
    // event and makes no callback either, so code that waits for the callback would not go on.
    core.Replace<PlusMembershipExpirationTime>(VlDateTime{2999, 1, 1});
    AskForInterstitial(true);
    RunFor(3);
    EXPECT_EQ(fakeAds.Exchange.Events, (QStringList{"AdMob interstitial shown", "AdMob interstitial closed"}));
    EXPECT_EQ(calls, 1);
}

TEST_F(Ads, QuittingDoesNotWaitForAnUnloadedAd)
{
    Preferences::Set("AppOpened_AdPurposes", 5);
    Mediator();
    auto& waysOut = BackButtonManager::instance();
    RunFor(0.25f);
    waysOut.QuitApp();
    EXPECT_TRUE(core.Is<GlobalLoading>());
    Step();
    EXPECT_FALSE(core.Is<GlobalLoading>());
}

TEST_F(Ads, TheFirstLoadedInterstitialIsShownIfAny)
{
    struct Case {
        FakeAds::Troubles Troubles;
        float FirstCallAt;
        QStringList Shown;
    };
    // FirstCallAt is the time of the callback in seconds after the request. With delays the faster
    // network wins: TapsellPlus loads in 1 second and AdMob in 2, so TapsellPlus is shown.
    const Case cases[] = {
        {{{"AdMob", noFill}, {"TapsellPlus", noFill}, {"Adivery", noFill}}, 6, {}},
        {{{"AdMob", silence}, {"TapsellPlus", noFill}, {"Adivery", noFill}}, 16, {}},
        {{{"AdMob/load", {.Delay = 2}}, {"TapsellPlus/load", {.Delay = 1}}, {"Adivery", noFill}}, 8.75f,
            {"TapsellPlus interstitial shown"}},
        {{{"TapsellPlus", noFill}}, 0.5f, {"Adivery interstitial shown"}},
    };
    for (const auto& [troubles, firstCallAt, shown] : cases) {
        Restart();
        calls = 0;
        FakeAds fakeAds;
        fakeAds.CurrentTroubles = troubles;
        AskForInterstitial(false);
        // The callback may come 0.1 seconds early or 0.2 late: for 6 there is none at 5.9 and one
        // at 6.2. The 6 seconds after that would reveal a second call.
        RunFor(firstCallAt - 0.1f);
        EXPECT_EQ(calls, 0) << firstCallAt;
        RunFor(0.3f);
        EXPECT_EQ(calls, 1) << firstCallAt;
        RunFor(6);
        EXPECT_EQ(calls, 1);
        EXPECT_EQ(fakeAds.Exchange.Events.filter("shown"), shown);
    }
}

TEST_F(Ads, UnknownEntriesOfTheRemoteOrderAreSkipped)
{
    using enum AdProviderType;
    // Both separators and a leading space are accepted. 2 gives AdmobInterstitial, 99 is unknown,
    // TapsellRewarded matches by name, "admobappopen" fails on its case, and the second 2 is a
    // duplicate. The providers not yet listed follow in their default order, so a faulty remote
    // value cannot remove one.
    EXPECT_EQ(ParseAdPriority("2;99, TapsellRewarded,admobappopen;2"),
        (std::vector{AdmobInterstitial, TapsellRewarded, AdmobRewarded, AdmobRewardedInterstitial, AdmobAppOpen, AdiveryRewarded,
            AdiveryInterstitial, TapsellInterstitial}));
}

TEST_F(Ads, TwoPausesAndOneResumeRestoreTheFrameRate)
{
    Mediator();
    Step();
    SceneObject::PauseAll(true);
    // Pauses do not add up: a single resume ends both, and the rate goes from 10 back to 60.
    SceneObject::PauseAll(true);
    EXPECT_EQ(FramePacer::TargetFrameRate, 10);
    SceneObject::PauseAll(false);
    EXPECT_EQ(FramePacer::TargetFrameRate, 60);
}

TEST_F(Ads, TheMenuTheRoundAndEveryThirdPrizeRequestInterstitials)
{
    // Counts the ad requests made during an action and the two steps after it, as a reaction may
    // come later than the change that causes it.
    const auto asks = [this](auto happen) {
        int requests = 0;
        const auto listener = core.Listen<Added<ShowAd>>([&requests] { ++requests; });
        happen();
        Step(2);
        return requests;
    };
    const auto arrive = [] { core.Replace<OnMainMenu>(); };
    Step(2);
    GameModeVeiw table;
    core.Replace<CurrentTable>(&table);
    table.MyMode = GameMode::OnlineStandardMatch;
    EXPECT_EQ(asks([] { game.Create<RoundFinish>(); }), 0);
    EXPECT_FALSE(core.Is<PlayBannerAd>());
    table.MyMode = GameMode::OfflineMatch;
    EXPECT_EQ(asks([] { game.Create<RoundFinish>(); }), 0);
    EXPECT_TRUE(core.Is<PlayBannerAd>()) << "after the last cards";
    int banners = 0;
    const auto listener = core.Listen<Added<ShowVelloranSelfPromotionBanner>>([&banners] { ++banners; });
    core.Set<OpponentWanted>();
    EXPECT_EQ(asks(arrive), 0) << "a search that begins anew";
    core.Destroy<OpponentWanted>();
    // The first arrival after the search counts as the way back and requests no interstitial; the
    // next one requests one.
    for (const auto onTheWayBack : {true, false})
        EXPECT_EQ(asks(arrive), !onTheWayBack);
    EXPECT_EQ(banners, 2) << "the studio's own";
    // Prizes 1, 4 and 7 request an ad, so the count starts with the first prize and not with the
    // third.
    for (const auto expected : {1, 0, 0, 1, 0, 0, 1})
        EXPECT_EQ(asks([] { core.Create<LootType>(); }), expected);
}

TEST_F(Ads, LootBoxAndChallengeVideosGiveTheirOwnReward)
{
    FakeAds fakeAds;
    AnalyticsLog log;
    core.Replace<NumberOfOwnedLootBoxes>(2);
    AdvertisementService::ShowLootBoxVideo();
    fakeAds.WatchVideo();
    EXPECT_EQ(core.Get<NumberOfOwnedLootBoxes>().Value, 3);

    // Two resets are requested, one of them with a stored text that names no mode, yet the log
    // below holds a single purchase for both.
    for (const auto* stored : {"Nonsense_1", "Grab1Level_1"}) {
        Preferences::Set("GetCurrentDailyChallenge", QString(stored));
        AdvertisementService::ShowDailyChallengeResetVideo();
        fakeAds.WatchVideo();
    }
    EXPECT_NE(core.Get<CurrentDailyChallengeMode>().CurrentMode, DailyChallengeMode::Grab1Level);
    EXPECT_EQ(log.Events.filter("purchase"), (QStringList{"purchase_Video_LootBox", "purchase_Video_DailyChallengeReset"}));
}

TEST_F(Ads, TheHundredthVideoEarnsAnAchievement)
{
    ScopedAchievements achieving;
    FakeAds fakeAds;
    // The first video makes 99 and earns nothing yet; the second reaches 100.
    Preferences::Set("VideoWatched", 98);
    for (const auto isEarned : {false, true}) {
        AskForVideo();
        ASSERT_TRUE(fakeAds.WatchVideo());
        RunFor(1);
        EXPECT_EQ(AchievementService::IsGranted(58), isEarned);
    }
}
