/*
 * Checks what the game reports to analytics and how it promotes itself: its own banners,
 * reminders, patch notes, support links, rating requests and ads on the real screen. The first
 * fixture works on components and services without a scene: a test creates the service, puts title
 * data in place by hand and steps until the service has reacted. The second runs the whole scene
 * against a local server and taps items by name. Banner turns are written as short strings, so
 * that an expected sequence can be read at a glance.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsOutlet.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Promotion/ContactUs/ContactUsService.h"
#include "Features/Promotion/Notifications/NotificationService.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/PatchNotesView.h"
#include "Features/Promotion/RateUsFeature/Components.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/VelloranSelfPromotionService.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Server/Promotion/PromotionPart.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/Props.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <QQmlComponent>
#include <QUrlQuery>

namespace {

class Promotion : public OnlineWorld {
protected:
    /// Prevents the login, which would replace the title data of the tests.
    Promotion()
    {
        for (const auto* backEnd : {"/Client/", "/v2/"})
            server.Fail(backEnd, Local::Failure::Silence());
    }

    void LoadTitleData(const QHash<QString, QString>& data)
    {
        // Gives a service that the test has just created one step before the data arrives.
        Step();
        core.Replace<Backend>().Replace<TitleData>(data);
        Step(3);
    }

    static void AskForBanner() { core.Create<ShowVelloranSelfPromotionBanner>(); }

    /// Calls `ask` this many times, and returns a character for each call: "a" for an ad, the number of a banner, "!" for both, or "-" for
    /// neither.
    QString Turns(int requests, void (*ask)() = AskForBanner)
    {
        AnalyticsLog log;
        QString turns;
        const auto listener = core.Listen<Added<ShowAd>>([&turns] { turns.back() = 'a'; });
        while (turns.size() < requests) {
            // The placeholder must be added before the request, because the listener and the loop
            // below overwrite the last character and need one to exist.
            turns += '-';
            ask();
            Step(3);
            // Taking the events out of the log leaves the next turn with its own events alone. The
            // banner's number is the first character after the event name, so this works for
            // single digits.
            for (const auto& shown : std::exchange(log.Events, {}).filter("LarkspinBanner_Shown"))
                turns.back() = turns.back() == 'a' ? '!' : shown.section(' ', 1).front();
            // The banner is closed before the next turn, so that each turn starts without one
            // open.
            VelloranSelfPromotionService::instance().OnCloseClicked();
        }
        return turns;
    }
};

class PromotionOnScreen : public testing::Test {
protected:
    /// Clears the preferences before the scene is created, and the components after the scene is destroyed.
    struct FreshStart {
        FreshStart() { Preferences::Open({}); }
        ~FreshStart()
        {
            core.Clear();
            game.Clear();
        }
    };

    PromotionOnScreen() { stage.GoToMenu(); }

    bool Tap(const QString& name)
    {
        const auto wasThere = stage.Tap(name);
        stage.RunFor(1);
        return wasThere;
    }

    // Members are created from top to bottom and destroyed in reverse, so this one has to stay
    // first. Below `stage` it would clear the components while the scene still exists.
    FreshStart fresh;
    TestServer server;
    Stage stage;
};

} // namespace

TEST_F(Promotion, AQuickMatchIsReportedToAnalyticsOnceAndInOrder)
{
    QStringList names;
    // The hook is set before the outlet is created, so that the first event cannot be missed.
    server.Get<Local::PromotionPart>().OnAnalyticsEvent = [&](const Json& event) { names += event["name"].Text(); };
    AnalyticsOutlet::instance();
    Step();
    GameModeVeiw table;
    table.MyMode = GameMode::OnlineQuickMatch;
    table.EntryCoin = 500;
    core.Replace<CurrentTable>(&table);
    core.Replace<GameType>(TypeOfGame::Ridad);
    // The first round produces the four events, and the second must add none. The entry fee of 500
    // becomes part of the last name.
    for (const auto round : {1, 2}) {
        game.Replace<CurrentRound>(round);
        Step(3);
    }
    EXPECT_EQ(names.join(","), "OnlineMatch_Started (B),OnlineMatch_VsPlayer (B),OnlineMatch_Mode_Quick (B),QuickMatchFee_500 (B)");
}

TEST_F(Promotion, DebugModeReportsNothingToAnalytics)
{
    AnalyticsLog log;
    for (const auto isDebugMode : {false, true}) {
        GameController::instance().IsDebugMode = isDebugMode;
        Step();
        AnalyticsService::LogEvent("BuyItem", {{"Avatar", 7}});
    }
    EXPECT_EQ(log.Events, QStringList{"BuyItem Avatar=7"});
}

TEST_F(Promotion, BannersAlternateWithAdsAndBreaks)
{
    // A break of 1 alternates ads with banners 0 and 1, and -1 gives the same. With 0 a single ad
    // is followed by nothing, and a text that is no number leads to the first banner on the
    // seventh turn. In the last two cases no banner is shown, and the ads keep their rhythm of
    // every second turn.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"VelloranSelfPromotionBreakTimeNew", "1", "a0a1a0a1"},
        {"VelloranSelfPromotionBreakTimeNew", "-1", "a0a1a0a1"},
        {"VelloranSelfPromotionBreakTimeNew", "0", "a-------"},
        {"VelloranSelfPromotionBreakTimeNew", "often", "a-----0-"},
        {"VelloranSelfPromotionUrl", "https://example.org/only-one", "a-a-a-a-"},
        {"VelloranSelfPromotionData", "file:///etc/passwd|qrc:/Assets/Ads/banner-0.svg", "a-a-a-a-"},
    };
    for (const auto& [key, value, turns] : cases) {
        Restart();
        VelloranSelfPromotionService::instance();
        auto data = server.TitleSetup.Data();
        // Gives the cases about other keys a short break. A case about this key overwrites it in
        // the next line.
        data["VelloranSelfPromotionBreakTimeNew"] = "2";
        data[key] = value;
        LoadTitleData(data);
        EXPECT_EQ(Turns(8).toStdString(), turns) << value;
    }

    Restart();
    VelloranSelfPromotionService::instance();
    LoadTitleData(server.TitleSetup.Data());
    EXPECT_EQ(Turns(8, [] { core.Replace<OnMainMenu>(); }), "aaaaaa0a") << "in place of the menu's ad";
    // The preference is set again before each arrival, so that each counts as a return from an ad.
    // No other ad may follow then, but a banner still may, and it is number 1 because the turns
    // above have shown number 0.
    const auto returnFromAd = [] {
        Preferences::Set("HasSeenOfflineBanner", 1);
        core.Replace<OnMainMenu>();
    };
    EXPECT_EQ(Turns(12, returnFromAd), "----------1-") << "no second ad";
    core.Set<PlusAccount>();
    EXPECT_EQ(Turns(8), "--------");
}

TEST_F(Promotion, LateImagesOfAnOlderBannerListAreIgnored)
{
    VelloranSelfPromotionService::instance();
    auto data = server.TitleSetup.Data();
    data["VelloranSelfPromotionBreakTimeNew"] = "1";
    // The pictures of the first list arrive after a second, when the second list, whose answers
    // are no pictures, has already replaced it. If the late ones were accepted, the turns would
    // read "a0" instead of "aa".
    server.Fail("/banners/", Local::Failure::Delay(1));
    LoadTitleData(data);
    server.Fail("/banners/", Local::Failure::Answer({200, "no picture"}));
    LoadTitleData(data);
    RunFor(2);
    EXPECT_EQ(Turns(2), "aa");
}

TEST_F(Promotion, APauseSchedulesTwoRemindersUnlessTheyAreSwitchedOff)
{
    // The evening is at 22:00. At exactly that time the result is a whole day and not 0, so a
    // reminder is not due at once; at 23:30 it is 22.5 hours.
    EXPECT_EQ(NotificationService::SecondsToEvening(21, 59), 60);
    EXPECT_EQ(NotificationService::SecondsToEvening(22, 0), 24 * 3600);
    EXPECT_EQ(NotificationService::SecondsToEvening(23, 30), 22 * 3600 + 1800);

    // A reference, so that the checks see the list change: a pause fills it and a resume empties
    // it.
    const auto& scheduled = NotificationService::instance().Notifications.Scheduled();
    Step();
    for (const auto isAllowed : {true, false}) {
        core.Set<SettingNotificationAllowed>(isAllowed);
        SceneObject::PauseAll(true);
        EXPECT_EQ(scheduled.size(), isAllowed ? 2u : 0u);
        SceneObject::PauseAll(false);
        EXPECT_TRUE(scheduled.empty());
    }
}

TEST_F(Promotion, PatchNotesAreShownOnlyForThisOrALaterVersion)
{
    // The version belongs to the whole process, so it is put back at the end for the tests that
    // follow.
    const auto installed = QCoreApplication::applicationVersion();
    QCoreApplication::setApplicationVersion("2.10.1");
    const QStringList both{"a", "b-c"};
    // The text before the first dash is the version, and slashes separate the notes, so "b-c"
    // keeps its dash. Versions compare by number: 2.9.2 is older than 2.10.1, although it sorts
    // later as text. The seen value is the version without its dots, as in 2101; version 0 shows
    // its notes and leaves 0.
    const std::tuple<const char*, QStringList, int> cases[] = {{"0-a/b-c", both, 0}, {"2.9.2-a/b-c", {}, 0}, {"2.10.1-a/b-c", both, 2101},
        {"2.10-a/b-c", {}, 0}, {"3.0-a/b-c", both, 30}, {"x-a/b-c", {}, 0}, {"2.10.1", {}, 0}};
    for (const auto& [value, notes, seen] : cases) {
        Restart();
        Preferences::DeleteAll();
        PatchNotesView view;
        Step(2);
        // Keeps the player away from the menu while the data loads, so that the notes can be seen
        // to be read but not yet marked as seen.
        core.Set<OnMainMenu>(false);
        LoadTitleData({{"PatchNotes", value}, {"GoogleUpdate", "Optional-1-Two-handed"}});
        EXPECT_EQ(view.PatchTexts, notes) << value;
        EXPECT_EQ(Preferences::Int("SeenPatchNote"), 0) << "they wait for the menu";
        core.Set<OnMainMenu>();
        Step(2);
        EXPECT_EQ(Preferences::Int("SeenPatchNote"), seen) << value;
        EXPECT_EQ(view.UpdateText, "Two-handed");
    }
    QCoreApplication::setApplicationVersion(installed);
}

TEST_F(Promotion, MailEscapesTheIdAndMyketHidesTheChannelFromBeginners)
{
    Browser browser;
    // The handler points to a local object, so it is removed again before that object is gone.
    QDesktopServices::setUrlHandler("mailto", &browser, "Open");
    core.Replace<Backend>().Replace<BackendId>("A B&cc=x@example.org");
    ContactUsService::SendEmail();
    QDesktopServices::unsetUrlHandler("mailto");
    // The id contains & and =. Without escaping, the part from "&cc" on would become a field of
    // its own, and the list would have three entries instead of two.
    const QList<std::pair<QString, QString>> expected
        = {{"subject", "Contact Charbarg Support TeamA B&cc=x@example.org<--- DO NOT DELETE THIS"}, {"body", "Enter Text Here:"}};
    EXPECT_EQ(QUrlQuery(QUrl(browser.Opened.takeFirst())).queryItems(QUrl::FullyDecoded), expected);

    GameController::instance().CurrentMarket = GameController::Markets::Myket;
    // The channel opens from the tenth win on: 9 wins open nothing, and 10 open one link. The mail
    // was taken out of the list above, so the count starts at 0.
    for (const auto wins : {9, 10}) {
        core.Replace<Statistic>().Replace<OnlineGameWon>(wins);
        ContactUsService::OpenTelegram();
        EXPECT_EQ(browser.Opened.size(), wins - 9);
    }
}

TEST_F(PromotionOnScreen, AVideoFromTheServerCoversTheMenuAndPays)
{
    int rewards = 0;
    AdvertisementService::ShowVideoAd([&rewards] { ++rewards; });
    stage.RunFor(1);
    // The tap finds the menu button, but the video lies over it, so the game type stays as it was.
    // The reward button is still missing after these 2 seconds and is there 4 seconds later.
    EXPECT_TRUE(Tap("Cassino"));
    EXPECT_EQ(core.Get<GameType>().value, TypeOfGame::Charbarg);
    EXPECT_FALSE(stage.Find("Take the reward"));
    stage.RunFor(4);
    EXPECT_TRUE(Tap("Take the reward"));
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(stage.Find("Close the ad"));
}

TEST_F(PromotionOnScreen, AWindowKeepsSpaceForItsNextBanner)
{
    server.Get<Local::PromotionPart>().Ads.HasOnlyVideos = false;
    QQmlComponent scene(&stage.Window.Engine());
    scene.setData("import QtQuick; import Game; Item { width: 1080; height: 1920; Page { id: page; Item {} } PanelBanner { panel: page } }",
        QUrl("qrc:/Game/"));
    // The parent is given at creation, which makes the page part of the window from the start. The
    // pointer deletes the page when the test ends, before the fixture destroys the window.
    const std::unique_ptr<QObject> root(scene.createWithInitialProperties({{"parent", QVariant::fromValue(stage.Window.contentItem())}}));
    auto* page = root->findChild<MyCustomPanel*>();
    const auto inset = [page] { return page->property("topInset").toInt(); };
    const auto insetAfterOpening = [&] {
        stage.RunFor(0.1f);
        page->OpenPanel();
        stage.RunFor(1);
        const auto whileOpen = inset();
        page->ClosePanel();
        stage.RunFor(1.5f);
        EXPECT_EQ(inset(), whileOpen);
        return whileOpen;
    };
    const auto loads = [this] { return server.Requests("load/banner"); };
    // The first banner needs 1.5 seconds and the page is read after 1, so the inset is 0. It must
    // stay 0 when the banner arrives during the closing, and the space of 150 appears at the next
    // opening.
    server.Fail("load/banner", Local::Failure::Delay(1.5), 1);
    EXPECT_EQ(insetAfterOpening(), 0);
    EXPECT_EQ(insetAfterOpening(), 150);

    // Eleven loads fail. The third opening uses up ten of them and the fourth the last one, so
    // both have no inset. The fifth loads successfully, which makes 2 + 12, and the opening as a
    // Plus member adds no load.
    server.Fail("load/banner", Local::Failure::Error(), 11);
    EXPECT_EQ(insetAfterOpening(), 0);
    EXPECT_EQ(loads(), 2 + 10);
    EXPECT_EQ(insetAfterOpening(), 0);
    EXPECT_EQ(loads(), 2 + 11);

    EXPECT_EQ(insetAfterOpening(), 150);
    core.Set<PlusAccount>();
    EXPECT_EQ(insetAfterOpening(), 0);
    EXPECT_EQ(loads(), 2 + 12);
}

TEST_F(Promotion, ARatingIsRequestedOnceAfterTheTenthWin)
{
    int questions = 0;
    const auto listener = core.Listen<Added<ShowRateUs>>([&questions] { ++questions; });
    Step();
    const auto count = [&](int wins) {
        core.Holder<Statistic>().Replace<OnlineGameWon>(wins);
        Step(2);
        return questions;
    };
    // The first value comes from the saved statistics and is not a win just made, so even 274 asks
    // nothing. Once there is a winner, 10 asks and 11 does not ask again.
    EXPECT_EQ(count(274), 0) << "loaded when the game starts";
    game.Create<Winner>();
    for (const auto& [wins, asked] : {std::pair{9, 0}, {10, 1}, {11, 1}})
        EXPECT_EQ(count(wins), asked) << wins;
}

TEST_F(PromotionOnScreen, FiveStarsLeadToTheStoreAndFewerToTheForm)
{
    Browser browser;
    // The request is created directly, so the number of wins plays no part. Three stars open the
    // form, and five open an address that begins with the store's.
    for (const auto* star : {"Star 3", "Star 5"}) {
        core.Create<ShowRateUs>();
        stage.RunFor(1);
        for (const auto* name : {star, "Submit", "OK"})
            ASSERT_TRUE(Tap(name)) << name;
    }
    ASSERT_EQ(browser.Opened.size(), 2);
    EXPECT_EQ(browser.Opened[0], Configuration::Text("Contact/FeedbackForm"));
    EXPECT_TRUE(browser.Opened[1].startsWith(Configuration::Text("Stores/Google")));
    EXPECT_TRUE(Preferences::Has("AlreadyRated") && Preferences::Has("Ach8"));
}
