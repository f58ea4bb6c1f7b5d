/*
 * Opens the app's windows in a simulated scene and checks that they can be reached, read, touched
 * and closed. One test walks the paths that lead from the menu to a window and back. The others
 * raise messages, gifts and notices during a turn, while a window is open or at the first start,
 * and check that the windows wait for the right moment and come without repeats. Windows are
 * compared by object name, in sorted lists where their order is left open.
 */
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/Components.h"
#include "Features/Promotion/RateUsFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/Windows/Measures.h"
#include "Tests/Harness/Windows/Steps.h"

#include <gtest/gtest.h>
#include <QTemporaryDir>

namespace {

using namespace Steps;

QStringList WindowsUp()
{
    QStringList names;
    for (const auto* window : SeasonedGame::AllWindows())
        if (window->IsUp())
            names << window->objectName();
    return names;
}

bool IsAdShown()
{
    return bool(NewAdvertisementMono::instance().Networks.Screen.Shown());
}

/// Expects that no button is too small to touch and no text is too small to read. Each call uses the next language, because checking every
/// language each time would take too long.
void ExpectRoomForAThumbAndAnEye(SeasonedGame& app, const QString& look)
{
    // The values run 0, 1, 2 and back to 0, which relies on three languages numbered from 0. The
    // frame that follows lets the scene take on the new language before it is measured. The
    // language stays changed after the call.
    core.Replace<CurrentLanguage>(static_cast<GameLanguage>((static_cast<int>(core.Get<CurrentLanguage>().Language) + 1) % 3));
    app.Scene.RunFor(app.Scene.FrameLength);
    EXPECT_EQ(FindTooSmallItems(app.Scene).join('\n').toStdString(), "") << qPrintable(look);
}

// The window must have an entry in WindowPaths(). OpensFromTheMenuAndLeadsBack checks that each
// window of the app has exactly one.
const WindowPath& PathOf(const QString& window)
{
    return *std::ranges::find(WindowPaths(), window, &WindowPath::Window);
}

struct EveryWindow : testing::Test {
    // Stands before the app, because the app receives this path on construction and is destroyed
    // first.
    QTemporaryDir pictures;
    SeasonedGame app{{540, 960}, pictures.path()};
};

TEST_F(EveryWindow, OpensFromTheMenuAndLeadsBack)
{
    using enum GamePagesToBrows;
    const QHash<QString, GamePagesToBrows> presence{{"shop", Shop}, {"collection", Collection}, {"loot-boxes", LootBox},
        {"friends", ChatRoom}, {"profile", Profile}, {"achievements", CheckingAchievements}, {"chat-room", PublicChatRoom},
        {"search", SearchingForMatch}, {"leave-game", InOfflineGame}, {"match-chat", InOnlineQM}};
    // A new window without a path fails here with a count of 0, and one listed twice with a count
    // of 2.
    for (const auto* window : SeasonedGame::AllWindows())
        EXPECT_EQ(std::ranges::count(WindowPaths(), window->objectName(), &WindowPath::Window), 1) << qPrintable(window->objectName());

    ExpectRoomForAThumbAndAnEye(app, "menu");
    for (const auto& path : WindowPaths()) {
        SCOPED_TRACE(qPrintable(path.Window));
        ASSERT_EQ(app.OpenWindow(path).toStdString(), "");
        // The way must be a single step that taps a button. A window raised by one step without a
        // button does not count.
        const auto isOneTapAway = path.Way.size() == 1 && !path.Way.front().Button.isEmpty();
        if (isOneTapAway && path.Window != "ridad-warning")
            EXPECT_NE(SeasonedGame::WindowCalled(path.Window)->EventName, "") << "analytics hear of it";
        if (presence.contains(path.Window))
            EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, presence[path.Window]);
        if (SeasonedGame::WindowCalled(path.Window)->UsesSharedBlackImage)
            EXPECT_TRUE(core.Is<BlockObjectInteraction>());
        if (path.Exit == WindowPath::None)
            EXPECT_TRUE(app.Scene.Find("Quit"));
        app.ForEachTab(path.Window, [&](const QString& look) { ExpectRoomForAThumbAndAnEye(app, look); });
        ASSERT_EQ(app.CloseWindow(path).toStdString(), "");
        // Each path starts from the menu, so a window that stays open here would spoil the rounds
        // after it. The test stops and names it.
        ASSERT_TRUE(app.ReturnToMenu()) << qPrintable(WindowsUp().join(' '));
        EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, MainMenu);
        EXPECT_FALSE(core.Is<BlockObjectInteraction>());
    }
}

TEST_F(EveryWindow, ThatOpensByItselfWaitsForTheRightMoment)
{
    // The values 0 and 1 also serve as indexes into the two lists of due.
    enum { AfterTheTurn, AtTheMenu };
    const auto week = VlDateTime::Now().AddDays(7);
    const std::tuple<QString, int, Step> cases[] = {
        {"invitation-received", AfterTheTurn, FriendWrites(ChatCommands::GameInvitation({}, {}))},
        {"opponent-friend-request", AfterTheTurn, AboutFriend<IngameFriendRequestReceived>()},
        {"gift-request", AfterTheTurn, FriendWrites(ChatCommands::GiftRequestSent)},
        {"gift-declined", AfterTheTurn, Event<TargetDeclinedGiftRequest>()},
        {"gift-received", AfterTheTurn, Event<RecievedActualGift>(app.Friend().Id)},
        {"gems-received", AfterTheTurn, Event<PurchaseSuccessful>(302)},
        {"battle-pass-obtained", AfterTheTurn, State<PurchasePreminmBattlePass>()},
        {"chat-room-gift", AfterTheTurn, State<AddPlusMemberShipForInviteNewPlayer>(3)},
        {"refused-name", AfterTheTurn, State<NameContainsBadCharacters>("%")},
        {"forced-update", AfterTheTurn, Event<ForceUpdate>()},
        {"minimum-version", AfterTheTurn, State<UnderMinumumVersion>()},
        {"ban", AfterTheTurn, State<Ban>(week, "Cheating")},
        {"granted", AtTheMenu, Event<GrantedRecieved>(GrantedType::Credit, 500)},
        {"server-message", AtTheMenu, Event<ServerMessageRecieved>("1-News|v0")},
        {"client-message", AtTheMenu, Event<ClientMessageRecieved>("1-A letter")},
        {"optional-update", AtTheMenu, Event<OptionalUpdate>()},
        {"patch-notes", AtTheMenu, State<PatchNotes>("99.0.0", "Faster")},
        {"rate-us", AtTheMenu, Event<ShowRateUs>()},
        {"weekly-reward", AtTheMenu, Event<WeeklyRewardPaid>(2)},
        {"daily-reward", AtTheMenu, State<DailyReward_Consecutive>(2)},
        {"daily-challenge", AtTheMenu, State<ShowDailyChallengeOnMenu>()},
        {"boost-active", AtTheMenu, Event<BoostExtended>()},
        {"moderator-duty", AtTheMenu, State<ChatModerator>(2)},
        {"chat-room-invitation", AtTheMenu, State<InviteToChatroom>()},
    };
    const FakeAds fakeAds(app.Scene, {});
    core.Replace<MyName>("بازيکن مهمان 12812");
    app.StartOnlineMatch();
    // Three calls pass through the three languages and end with the one that was set before them.
    for (const auto* look : {"table", "table again", "table once more"})
        ExpectRoomForAThumbAndAnEye(app, look);
    EXPECT_EQ(FindOversizedImages(app.Scene).join('\n').toStdString(), "");
    ASSERT_FALSE(IsAdShown());
    std::array<QStringList, 2> due;
    // The causes all strike during one turn of the local player. The 24 cases take 24 x 0.3 = 7.2
    // seconds, and the check of the turn makes sure that it has not ended, since the windows would
    // then be free to open.
    for (const auto& [window, moment, cause] : cases) {
        cause.Event(app);
        app.Scene.RunFor(0.3f);
        ASSERT_TRUE(Seats::IsLocalInTurn());
        ASSERT_EQ(WindowsUp().join(' ').toStdString(), "");
        due[moment] << window;
    }
    const auto sorted = [](QStringList names) {
        names.sort();
        return names.join(' ').toStdString();
    };

    // A second login reports the ban again in the same turn.
    core.Replace<Ban>(week, "Cheating");
    app.Scene.RunFor(0.3f);

    // The end of the turn releases the waiting windows together, so the names are compared sorted.
    // Those due at the menu must still be missing.
    app.MakeMove();
    EXPECT_EQ(sorted(WindowsUp()), sorted(due[AfterTheTurn]));
    // WindowsUp() returns its own list of names, so closing windows does not disturb the loop.
    for (const auto& window : WindowsUp())
        Windows::Close(window);

    std::get<Step>(cases[0]).Event(app);
    app.Scene.RunFor(1);
    EXPECT_EQ(WindowsUp().join(' ').toStdString(), "") << "asked a second time";
    // The friend's second invitation and the opponent's unanswered request open their windows at the menu.
    due[AtTheMenu] << std::get<QString>(cases[0]) << "opponent-friend-request";
    // A gift has made the player a Plus member, and members see no interstitials.
    core.Destroy<PlusMembershipExpirationTime>();
    core.Destroy<PlusAccount>();
    ASSERT_TRUE(app.Tap("Leave") && app.Tap("Leave"));
    ASSERT_TRUE(app.Scene.RunUntil([] { return core.Is<OnMainMenu>(); }, 20));
    EXPECT_TRUE(app.Scene.RunUntil(IsAdShown, 5));
    QStringList seen;
    // The first pass waits 8 seconds, the later ones 1 second after a window was closed. Exactly
    // one window may be up at a time, and closing it must bring up the next until none is left.
    for (app.Scene.RunFor(8); !WindowsUp().isEmpty(); app.Scene.RunFor(1)) {
        ASSERT_EQ(WindowsUp().size(), 1) << sorted(WindowsUp());
        seen << WindowsUp();
        ASSERT_EQ(app.CloseWindow(PathOf(seen.last())).toStdString(), "");
    }
    EXPECT_EQ(sorted(seen), sorted(due[AtTheMenu]));
}

TEST_F(EveryWindow, WithNewsOpensOnceForEachMessage)
{
    const auto letPass = [&] { app.Scene.RunFor(1); };
    core.Create<OptionalUpdate>();
    letPass();
    // A second login reports the same update, and rewards arrive while the window is open.
    core.Create<OptionalUpdate>();
    core.Create<GrantedRecieved>(GrantedType::Credit, 500);
    core.Create<GrantedRecieved>(GrantedType::LootBox, 2);
    letPass();
    ASSERT_TRUE(app.Tap("Later"));
    letPass();
    // This reward arrives after the other two, and the loop expects the three in their order of
    // arrival, with one window for each. The first shows coins and is not the update again, so the
    // repeated update has opened nothing.
    core.Create<GrantedRecieved>(GrantedType::Gift, 3);
    for (const auto* present : {"Coins", "Loot boxes", "Gifts to give"}) {
        letPass();
        ASSERT_EQ(WindowsUp().join(' ').toStdString(), "granted");
        EXPECT_TRUE(app.Scene.Find(present)) << present;
        ASSERT_TRUE(app.Tap("OK"));
    }
    // The state of having a boost must not open a window. In the table of the test above, it is
    // the event BoostExtended that raises boost-active.
    core.Replace<BoostedAccount>(7);
    letPass();
    EXPECT_EQ(WindowsUp().join(' ').toStdString(), "") << "who has a boost has it at every start";
}

TEST(FirstStart, OpensTheIntroductionFirstAndThenOneWindowAtATime)
{
    const FreshDevice device;
    TestServer server;
    // The server's data is complete before the stage is built, so it is there when the app loads.
    server.TitleSetup.Set("AdminMessage", "4-Welcome|v0");
    server.TitleSetup.Set("Granted", "Credit-500-7");
    server.TitleSetup.Set("GoogleUpdate", "Optional-99.0.0");
    server.TitleSetup.Set("PatchNotes", "99.0.0-Faster");
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"ClientMessage", "1-A letter"}, {"ChatModerator", "1"}});
    Stage stage({540, 960});
    ASSERT_TRUE(stage.FinishLoading());
    stage.FrameLength = 1 / 20.f;
    const FakeAds fakeAds(stage, {});

    QStringList seen;
    // The limit of 20 ends the loop if windows keep coming or one does not close; ten are
    // expected.
    for (; !WindowsUp().isEmpty() && seen.size() < 20; stage.RunFor(3)) {
        ASSERT_EQ(WindowsUp().size(), 1) << qPrintable(WindowsUp().join(' '));
        ASSERT_FALSE(IsAdShown());
        seen << WindowsUp();
        stage.Tap(PathOf(seen.last()).Exit);
    }
    // The first four names keep their order, because the introduction must come first and in
    // sequence. The rest are sorted, as their order is left open. The minimum keeps the iterator
    // in range if fewer than four windows appeared.
    std::sort(seen.begin() + std::min<qsizetype>(4, seen.size()), seen.end());
    EXPECT_EQ(seen.join(' ').toStdString(),
        "first-welcome first-taking first-special first-points client-message granted moderator-duty optional-update patch-notes "
        "server-message");
}

} // namespace
