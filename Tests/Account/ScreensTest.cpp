/*
 * Tests what the player gets to see of the back ends: leaderboards, the upload notice, admin
 * messages and the windows around them. The smaller tests run a view in a world without the full
 * scene and read its rows or properties. The BackendScene tests start the whole client on a Stage,
 * go to the menu, and then open windows, tap buttons by their text and look for texts. Failures
 * and delays set on the test server decide which back end answers and in which order, and the
 * following run gives those answers time to arrive.
 */
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Account/Notices/MyPlayfabView.h"
#include "Features/Account/Notices/PlayfabMessageView.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/PlayfabLeaderboardFeature/LeaderboardView.h"
#include "Features/Shell/Input/ReportBugService.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

namespace {

using Local::Failure;

/// Returns the rows in the form "rank name score".
QStringList Lines(const Rows* rows)
{
    QStringList lines;
    for (const auto& row : rows->All())
        lines << row["rank"].toString() + ' ' + row["name"].toString() + ' ' + row["score"].toString();
    return lines;
}

// The parameter is true when PlayFab refuses its client requests, so that the same expectations
// are checked with Nakama as the source.
class Leaderboards : public OnlineWorld, public testing::WithParamInterface<bool> { };

TEST_P(Leaderboards, ShowTheLastRequestedPage)
{
    // Writes the same score to both back ends, so that the expected rows do not depend on which
    // one answers. Nakama's board names carry a prefix.
    const auto enter = [this](const QString& playFabId, const QString& nakamaId, const QString& board, int score) {
        server.PlayFab().SetStatistics(playFabId, {{board, score}});
        server.Nakama().SetScore("Charbarg_" + board, nakamaId, score);
    };
    const auto onPlayFab = server.PlayFab().FindOrCreatePlayer("another device");
    const auto onNakama = server.Nakama().FindOrCreatePlayer("another device");
    server.PlayFab().SetPlayer(onPlayFab, "DisplayName", "Bahram");
    server.PlayFab().SetPlayer(onPlayFab, "AvatarUrl", "1002|x|http://evil");
    server.Nakama().SetProfile(onNakama, "Bahram", "1002|x|http://evil");
    enter(onPlayFab, onNakama, "GiftsGiven", 9);
    for (const auto* board : {"MMRS5", "MMRS5_V3"}) {
        enter(onPlayFab, onNakama, board, 50);
        enter(server.MyPlayFabId(), server.MyNakamaId(), board, 20);
    }
    if (GetParam())
        server.Fail("/Client/", Failure::Refusal());
    auto& view = LeaderboardView::instance();
    RunFor(2);
    EXPECT_EQ(core.Get<MyPositionOnServer>().pos, 2);

    // A wrong place is planted here. Opening the page has to correct it to 2, the place behind
    // Bahram's 50.
    core.Replace<MyPositionOnServer>(9);
    view.OnLeaderboardFootersClicked(1);
    RunFor(1);
    EXPECT_EQ(core.Get<MyPositionOnServer>().pos, 2) << "as the board has it now";
    ASSERT_EQ(view.Others()->rowCount(), 2);
    EXPECT_EQ(Lines(view.Others()).first(), "1 Bahram 50");
    EXPECT_TRUE(view.Others()->All()[0]["avatar"].toString().contains("bahram"));
    EXPECT_EQ(view.Mine()->All().value(0)["rank"], 2);

    // Reduces the player's own record to an id and a score. Without a rank in it, the place has to
    // come from the player's row in the list.
    const auto withoutRank
        = [this](Json& answer) { answer.Set("records", Json::Array({{{"owner_id", server.MyNakamaId()}, {"score", "20"}}})); };
    server.Fail("/owner/", Failure::Change(withoutRank), 1);
    view.OnLeaderboardFootersClicked(1);
    RunFor(1);
    EXPECT_EQ(core.Get<MyPositionOnServer>().pos, 2);
    EXPECT_EQ(view.Mine()->All().value(0)["rank"], 2) << "as in the list";

    // The border follows the rating in core, where 1200 means Gold, and not the 20 entered on the
    // board.
    core.Replace<MMRS5>(1200);
    view.OnLeaderboardFootersClicked(1);
    RunFor(1);
    EXPECT_EQ(view.Mine()->All().value(0)["border"].toUrl(), Leagues::BorderOf("Gold"));

    // The first page's answer is held back for a second, while the page requested after it answers
    // at once. The late answer must not replace the rows of the newer page.
    server.Fail(GetParam() ? "/v2/leaderboard" : "/Client/GetLeaderboard", Failure::Delay(1), 1);
    view.OnLeaderboardFootersClicked(0);
    // Lets the first request leave before the second page is chosen. Without these frames there
    // might be no late answer to ignore.
    Step(2);
    core.Replace<OnLeaderboardClicked>(LeaderboardBrowsingPage::GiftsGiven);
    RunFor(2);
    EXPECT_EQ(Lines(view.Others()).value(0), "1 Bahram 9");
    EXPECT_EQ(view.Others()->rowCount(), 1);
    // The player has no score for gifts, so the own row has to vanish instead of staying from the
    // page before.
    EXPECT_EQ(view.Mine()->rowCount(), 0);
    EXPECT_FALSE(view.IsLoading());
}

INSTANTIATE_TEST_SUITE_P(, Leaderboards, testing::Bool(), [](const auto& info) { return info.param ? "Nakama" : "Playfab"; });

class SeasonPlace : public OnlineWorld { };

// PlayFab's login is late, so the client begins on Nakama, where the player is alone and first.
// Nakama's answer about the player's own place takes 1.5 seconds and arrives after PlayFab has
// taken over. The place has to remain 3, behind 50 and 40.
TEST_F(SeasonPlace, IgnoresALateAnswerOfTheFormerBackEnd)
{
    server.PlayFab().SetStatistics(server.PlayFab().FindOrCreatePlayer("another device"), {{"MMRS5", 50}});
    server.PlayFab().SetStatistics(server.PlayFab().FindOrCreatePlayer("a third device"), {{"MMRS5", 40}});
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"MMRS5", 20}});
    server.Nakama().SetScore("Charbarg_MMRS5_V3", server.MyNakamaId(), 20);
    server.Fail("/Client/Login", Failure::Delay(0.5));
    server.Fail("/owner/", Failure::Delay(1.5));
    RunFor(3);
    EXPECT_EQ(core.Get<MyPositionOnServer>().pos, 3);
}

class UploadNotice : public World { };

TEST_F(UploadNotice, DisappearsAfterTwoUploadsInARow)
{
    const auto& view = *new MyPlayfabView;
    Step();
    // The second upload begins while the result of the first is still on display. Hiding the first
    // result must not cut the second notice short.
    for (int upload = 0; upload < 2; ++upload) {
        core.Create<UploadingDataToServerStarted>();
        RunFor(0.5f);
        EXPECT_TRUE(view.IsUploading);
        core.Create<UploadingDataToServerFinished>();
        RunFor(0.6f);
        EXPECT_EQ(view.Outcome, MyPlayfabView::Outcomes::Finished);
    }
    RunFor(2);
    EXPECT_FALSE(view.IsUploading);
    EXPECT_EQ(view.Outcome, MyPlayfabView::Outcomes::None);
}

class AdminMessages : public World { };

TEST_F(AdminMessages, AreShownInFull)
{
    PlayfabMessageView view;
    Step();
    // The number ends at the first hyphen and the version begins at the bar, so the hyphen inside
    // the text has to survive. The client message has no version.
    core.Create<ServerMessageRecieved>("4-New - and better|v0");
    core.Create<ClientMessageRecieved>("5-سلام - دوست ما");
    Step();
    EXPECT_EQ(view.property("serverMessage"), "New - and better");
    EXPECT_EQ(view.property("clientMessage"), "سلام - دوست ما");
}

TEST_F(AdminMessages, ToEverybodyAreShownOnlyInReadableLanguages)
{
    using enum GameLanguage;
    // A text with Latin words is shown in all three languages, even when Persian is mixed in.
    // Arabic is also shown to readers of Farsi, but Persian is not shown to readers of Arabic. A
    // text of an emoji, a letter and a digit counts as readable in English.
    const std::tuple<QString, GameLanguage, bool> cases[] = {{"New tables", Farsi, true}, {"New tables", Arabic, true},
        {"بطولة جديدة", Farsi, true}, {"بطولة جديدة", Arabic, true}, {"بطولة جديدة", English, false}, {"چهار میز تازه", Arabic, false},
        {"چهار میز تازه", English, false}, {"امروز مسابقه داریم", Arabic, false}, {"Happy Nowruz! نوروز مبارک!", English, true},
        {"Happy Nowruz! نوروز مبارک!", Arabic, true}, {"🎁 x 2", English, true}};
    for (const auto& [text, language, isShown] : cases) {
        // A new view for each case, so that an empty text means a hidden message and not one left
        // from the case before.
        PlayfabMessageView view;
        Step();
        core.Replace<CurrentLanguage>(language);
        core.Create<ServerMessageRecieved>("4-" + text + "|v0");
        Step();
        EXPECT_EQ(view.property("serverMessage"), isShown ? text : "") << qPrintable(text) << " in language " << int(language);
    }
}

TEST(BackendScene, LogsInWhileLoadingAndShowsServerMessages)
{
    Preferences::Open({});
    const FreshDevice device;
    TestServer server;
    server.TitleSetup.Set("AdminMessage", "4-Welcome back|v0");
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"BugReport", 11}});
    // Declared after the server and therefore destroyed before it, so the client does not outlive
    // the server it talks to.
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu());
    EXPECT_EQ(BackendService::LocalId(), server.MyPlayFabId());
    ASSERT_TRUE(stage.Find("News"));
    stage.Tap("OK");
    stage.RunFor(1);

    Windows::Open("settings");
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("Telegram") && stage.Find("Gift code") && stage.Find("Report a bug"));
    Windows::Close("settings");
    ReportBugService::instance().SendReport("A card is missing.");
    stage.RunFor(1);
    // The date is added when the report is sent. It is compared only up to the century, because
    // the rest changes with the day of the test.
    EXPECT_TRUE(server.PlayFab().UserData(server.MyPlayFabId())["BugReport"].startsWith("A card is missing. Date: 20"));
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["BugReport"], 12);

    // One failure is enough to bring up the button, and the repeated request then succeeds.
    server.Fail("/Client/GetLeaderboard", Failure::Error(), 1);
    Windows::Open("leaderboards");
    stage.RunFor(1);
    ASSERT_TRUE(stage.Tap("Try again"));
    ASSERT_TRUE(stage.Tap("Week"));
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("You are not on this board yet."));
    Windows::Close("leaderboards");

    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"BanMessage", "Perm|cheating"}, {"ClientMessage", "7-Why we did it"}});
    // The second login delivers the same ban again. The count still has to go from 0 to 1 and no
    // further.
    for (int login = 0; login < 2; ++login) {
        game.Create<PlayfabRefresh>();
        stage.RunFor(1);
    }
    EXPECT_TRUE(stage.Find("You are banned"));
    // The ban notice keeps the client message from being shown, so it must not be recorded as
    // seen. Otherwise the player would miss it later.
    EXPECT_FALSE(Preferences::Has("ClientMessage")) << "nobody has seen it";
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["BanTimes"], 1);
}

TEST(BackendScene, StartedOnNakamaShowsItsPlayers)
{
    Preferences::Open({});
    const FreshDevice device;
    TestServer server;
    // Has to follow Preferences::Open and precede the Stage, since the client chooses its back end
    // when it starts.
    Preferences::Set("BackendNew", "Nakama");
    auto& nakama = server.Nakama();
    const auto me = server.MyNakamaId(), bahram = nakama.FindOrCreatePlayer("another device"),
               sara = nakama.FindOrCreatePlayer("a third device");
    nakama.SetProfile(bahram, "Bahram", "1002|1001|2");
    nakama.SetProfile(sara, "Sara", "1003|1000|0");
    // Two requests in opposite directions make a friendship. One alone would remain an invitation.
    nakama.AddFriend(me, sara);
    nakama.AddFriend(sara, me);
    nakama.SetScore("Charbarg_MMRS5", bahram, 50);
    nakama.SetScore("Charbarg_MMRS5", sara, 40);
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu());
    // PlayFab is reachable too, so the Nakama id checked next results from the stored preference
    // and not from a failure.
    ASSERT_TRUE(BackendService::IsPlayFabUp());
    EXPECT_EQ(BackendService::LocalId(), me);

    Windows::Open("leaderboards");
    stage.RunFor(1);
    ASSERT_TRUE(stage.Tap("Season"));
    stage.RunFor(2);
    EXPECT_EQ(Lines(LeaderboardView::instance().Others()), QStringList({"1 Bahram 50", "2 Sara 40"}));
    Windows::Close("leaderboards");

    ASSERT_EQ(core.Count<OnlineFriend>(), 1u);
    EXPECT_EQ(core.All<OnlineFriend>().front().Get<OnlineFriend>().FriendPlayfabId, sara);
    // The first row is Bahram, who is no friend yet. The row's id can be passed on as it is,
    // because the board came from Nakama.
    BackendService::AddFriend({LeaderboardView::instance().Others()->All().value(0)["id"].toString()}, {});
    stage.RunFor(1);
    // In Nakama, state 1 is an invitation that was sent and not yet accepted.
    EXPECT_EQ(nakama.FriendState(me, bahram), 1);
}

} // namespace
