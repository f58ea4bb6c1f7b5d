/*
 * Drives the public chat room through the scene: a test taps named items, lets frames pass and
 * compares what is on screen with what the local server and a second player have received. That
 * second player, `bahram`, is a bare connection that speaks the raw message format, so incoming
 * rows can be produced at will. Each test starts in the menu with the chat connected and has to
 * enter the room itself.
 */
#include "Engine/ItemTree.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/ChatRowView.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRowsView.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Props.h"
#include "Tests/Harness/Stage.h"

#include <QtTest/qtesttouch.h>

namespace {

class PublicRoomScene : public testing::Test {
protected:
    void SetUp() override
    {
        // A failed assertion here skips the body of the test, so the tests may rely on the menu
        // and the connection.
        ASSERT_TRUE(stage.GoToMenu());
        ASSERT_TRUE(stage.RunUntil(PhotonChatService::IsConnected, 10));
        core.Replace<MyName>("Sara");
        bahram.emplace(server.PlayFab().FindOrCreatePlayer("Bahram's phone"), server.Port(Local::Ports::Rooms));
        bahram->Subscribe();
        stage.RunFor(1);
    }

    void Tap(const QString& name)
    {
        // A failure ends only this method: the test goes on after an item that couldn't be tapped.
        ASSERT_TRUE(stage.Tap(name)) << name.toStdString();
        stage.RunFor(0.8f);
    }

    // `looks` replaces the sender's name and what follows it, so it has to begin with a percent
    // sign, as the default does.
    void BahramSays(const QString& text, const QString& kind = "R", const QString& looks = "%Bahram%0")
    {
        bahram->Say(kind + "%X\u06511003\u06510\u0651Gold" + looks + "%9:5:30%" + text);
        stage.RunFor(0.4f);
    }

    void TapNewestSender()
    {
        ASSERT_TRUE(stage.Find(NewestRow()));
        stage.Tap(stage.Find(NewestRow())->findChild<QQuickItem*>("Sender"));
        stage.RunFor(0.8f);
    }

    // The newest message is the first of the list. With no message at all, value(0) yields an
    // empty map, and the name matches no row.
    static QString NewestRow() { return "ChatElement: " + PublicChatRowsView::instance().Shown()->All().value(0)["id"].toString(); }
    static bool IsInRoom() { return core.Is<OnPublicChatRoomPanel>(); }
    // Read from the server, so it shows what has been uploaded. The tests expect "1" in the room,
    // "0" with the setting off, "2" after leaving and "4" on a visit during a match.
    QString InvitationStatus() const { return server.PlayFab().UserData(server.MyPlayFabId()).value("AcceptsGameInvitation"); }

    // The members are destroyed in reverse order: the peer goes first, and the scene goes before
    // its server.
    FreshDevice device;
    TestServer server;
    Stage stage;
    std::optional<Peer> bahram;
};

} // namespace

TEST_F(PublicRoomScene, ANewPlayerCanEnterWriteAndRead)
{
    Tap("Chat room");
    ASSERT_TRUE(IsInRoom());
    EXPECT_EQ(InvitationStatus(), "1");
    // Off comes first, so that the test goes on with invitations allowed.
    for (const auto isOn : {false, true}) {
        core.Set<SettingAcceptsGameInvitationsFromChatRoom>(isOn);
        stage.RunFor(0.5f);
        EXPECT_EQ(InvitationStatus(), isOn ? "1" : "0");
    }
    Tap("Ask for permission to chat");
    auto* const field = stage.Find("Message");
    ASSERT_TRUE(field && field->hasFocus());
    QString told;
    // Listens as long as `popUps` lives, thus for the rest of the test.
    const auto popUps = core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity it) { told = it.Get<ShowGlobalPopUp>().EnglishMessage; });
    Tap("Send");
    EXPECT_EQ(told, "Sending empty messages is not allowed! ");
    told.clear();
    stage.Find("Message")->setProperty("text", "سلام 😀");
    // The second tap meets a field that has just been emptied and must not bring up the complaint
    // about empty messages.
    ASSERT_TRUE(stage.TapTwice("Send"));
    EXPECT_EQ(told, "");
    EXPECT_TRUE(bahram->ContentsReceived(200).last().endsWith("%سلام 😀"));
    EXPECT_EQ(stage.Find("Message")->property("length"), 0);

    BahramSays("سلام! کسی هست یک دست چهاربرگ بزنیم؟ دیروز با Nima سه بار پشت سر هم سور زدم 🔥", "R", "%بهرام%4,2,3,0,1,0,0,2,0,5");
    BahramSays("<b>good luck</b> everybody", "R", "%A very long name of a player of cards%7,2,5,1,1,1,1,3,1,7");
    Tap("Badge");
    BahramSays(bahram->Id);
    Tap("Copy");
    bahram->Say("F%SendThisToChat%بازیکن: بهرام در مقابل Sara با نتیجه 64 : 51 به پیروزی رسید!");
    BahramSays("3", "ST");
    stage.RunFor(4);

    Browser browser;
    BahramSays("the rules are at example.org/rules if you ask");
    Tap(NewestRow());
    // The message names the address without a scheme; https is added.
    EXPECT_EQ(browser.Opened, QStringList("https://example.org/rules"));

    for (int number = 0; number < 20; ++number)
        BahramSays(QString::number(number));
    // Twenty plain messages have pushed the rows with badges out of view. Their items may be used
    // again, and a badge left over would keep its width.
    for (const auto* item : ItemsInside<QQuickItem>(stage.Find("Rows of the room")))
        EXPECT_TRUE(item->objectName() != "Badges" || item->width() == 0) << "in a row that is used again";
    EXPECT_FALSE(stage.Find("Jump to present"));
    auto* const rowsOfRoom = stage.Find("Rows of the room");
    QMetaObject::invokeMethod(rowsOfRoom, "positionViewAtEnd");
    BahramSays("seen later");
    // The newest message is at the beginning of the list. Going there marks "seen later" as read,
    // so the count below is 1 and not 2.
    QMetaObject::invokeMethod(rowsOfRoom, "positionViewAtBeginning");
    QMetaObject::invokeMethod(rowsOfRoom, "positionViewAtEnd");
    BahramSays(QString("unseen ") + QString("- ").repeated(99));
    EXPECT_FALSE(stage.Find(NewestRow()));
    EXPECT_EQ(rowsOfRoom->parentItem()->property("jumpToPresentMessageNumber"), 1);
    ASSERT_TRUE(stage.TapTwice("Jump to present"));
    EXPECT_TRUE(stage.Find(NewestRow()));
    core.Set<PlusAccount>();
    // Away from the newest rows, the player's own sticker has to bring the list back to them. The
    // second tap on the sticker must not open a profile.
    QMetaObject::invokeMethod(rowsOfRoom, "positionViewAtEnd");
    Tap("Stickers");
    ASSERT_TRUE(stage.TapTwice("sticker-1"));
    EXPECT_FALSE(stage.Find("room-profile"));
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find(NewestRow())) << "the player's own";

    // Cuts the connection from the server's side; the 6 s leave time to connect again while the
    // room stays open.
    server.Rooms().Links.Close(server.Rooms().ConnectionOf(BackendService::LocalId()));
    stage.RunFor(6);
    ASSERT_TRUE(IsInRoom());
    // A message after the break must add one row: none would mean a lost subscription, two a
    // doubled one.
    const auto rows = PublicChatRowsView::instance().Shown()->rowCount();
    BahramSays("after a break");
    EXPECT_EQ(PublicChatRowsView::instance().Shown()->rowCount(), rows + 1);

    core.Replace<Gem>(9);
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", 9}});
    server.PlayFab().SetStatistics(bahram->Id, {{"TotalChatRoomMiniGameWon", 12}});
    Tap("Mini-games");
    Tap("The best");
    Windows::Close("mini-game-leaderboard");
    stage.RunFor(1);
    Tap("Start for 3");
    EXPECT_EQ(core.Get<Gem>().Value, 6);

    // The offer has to wait until the player has left the room.
    core.Replace<ChatModerator>(5);
    stage.RunFor(1);
    EXPECT_FALSE(stage.Find("Accept"));
    Tap("Leave the room");
    stage.RunFor(1);
    EXPECT_FALSE(field->hasFocus());
    Tap("Accept");
    Tap("Chat room");
    server.PlayFab().SetUserData(
        bahram->Id, {{"Defaults", "1003-2-1001"}, {"Tables", "1-4-0|2-3-2|3-7-4|4-11-0"}, {"DeviceModel", "Phone"}});
    BahramSays("در خواست چت کردن", "CL");
    Tap("Answer the request");
    Tap("Accept");
    EXPECT_EQ(bahram->ContentsReceived(200).last(), "F%LicenseCheck" + bahram->Id + "%True%" + BackendService::LocalId());

    BahramSays("nonsense");
    TapNewestSender();
    Tap("Kick");
    // The last number is the length of the mute: 0 for a kick, whereas "Mute 3 days" sends 3.
    EXPECT_EQ(bahram->ContentsReceived(200).last(), "F%ServerMute" + bahram->Id + "%0");
}

TEST_F(PublicRoomScene, NewMessagesScrollTheListOnlyAtItsEnd)
{
    Tap("Chat room");
    for (int number = 0; number < 45; ++number)
        BahramSays(QString::number(number));
    auto* const list = stage.Find("Rows of the room");
    // The distance from the newest message in heights of the list, and whether the visible rows
    // then stay in place. At 0.05 the list still counts as being at its end and follows new
    // messages; from 0.3 on it stays and offers the jump.
    for (const auto& [pages, stays] :
        std::initializer_list<std::pair<double, bool>>{{0.05, false}, {0.3, true}, {0.6, true}, {1, true}, {2, true}}) {
        QMetaObject::invokeMethod(list, "positionViewAtBeginning");
        // Older rows lie above, so contentY decreases on the way to them.
        list->setProperty("contentY", list->property("contentY").toReal() - pages * list->height());
        stage.RunFor(0.1f);
        const QQuickItem* read = nullptr;
        // Picks a row near the middle, far from both edges: in a list 800 high, its top lies
        // between 200 and 600.
        for (const auto* row : ItemsInside<ChatRowView>(list))
            if (row->isVisible() && std::abs(row->mapToItem(list, QPointF()).y() - list->height() / 2) < list->height() / 4)
                read = row;
        ASSERT_TRUE(read);
        const auto name = read->objectName();
        const auto place = read->mapToScene({}).y();
        for (int number = 0; number < 3; ++number)
            BahramSays(QString("new %1 %2 ").arg(number).arg(pages) + QString("- ").repeated(120));
        // Looked up again by name, as the list may have given the item to another message.
        read = stage.Find(name);
        EXPECT_EQ(read && std::abs(read->mapToScene({}).y() - place) < 1, stays) << pages;
        EXPECT_EQ(stage.Find("Jump to present") != nullptr, stays) << pages;
    }
}

TEST_F(PublicRoomScene, OneTapReopensItUnlessAPasscodeLocksIt)
{
    AnalyticsLog analytics;
    for (int times = 0; times < 3; ++times) {
        Tap("Chat room");
        ASSERT_TRUE(IsInRoom());
        Tap("Leave the room");
        EXPECT_FALSE(IsInRoom());
        BahramSays("unread");
        // One unread message in each round shows that entering has reset the count of the round
        // before.
        EXPECT_EQ(core.Get<ChatRoomNotification>().NumberOfNewMessages, 1);
        EXPECT_EQ(InvitationStatus(), "2");
    }
    // The filter drops events whose name goes on with O. What remains shows that an ad was played
    // once in three visits.
    EXPECT_EQ(analytics.Events.filter(QRegularExpression("^ChatRoomAd_[^O]")),
        QStringList({"ChatRoomAd_FirstTime (C)", "ChatRoomAd_Played (C)", "ChatRoomAd_AlreadyWatched (C)"}));

    Friendships::ShowRefreshingStatus().Detach();
    stage.RunFor(0.9f);
    Tap("Chat room");
    EXPECT_TRUE(IsInRoom()) << "though a friend has just been added";
    Tap("Shop");
    EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, GamePagesToBrows::Shop);
    Windows::Close("shop");
    stage.RunFor(1);
    // Tap lets 0.8 s pass, so the player goes to the shop while the delayed answers are still on
    // their way.
    server.Fail("/Client/Get", Local::Failure::Delay(1.5));
    Tap("Chat room");
    Tap("Shop");
    stage.RunFor(4);
    EXPECT_FALSE(IsInRoom()) << "though the player has gone to the shop";
    server.StopFailing();
    Windows::Close("shop");

    const auto type = [this] {
        for (const auto* key : {"key-1", "key-2", "key-3", "key-4"})
            Tap(key);
    };
    Tap("Settings");
    Tap("Lock chat and friends");
    type();
    Tap("Set passcode");
    Tap("Yes");
    Windows::Close("settings");
    stage.RunFor(1);
    Tap("Chat room");
    EXPECT_FALSE(IsInRoom());
    type();
    EXPECT_TRUE(IsInRoom());
}

TEST_F(PublicRoomScene, StaysClosedIfAMatchOrASearchHasBegunMeanwhile)
{
    // Without the 0.8 s that Tap would add, the friend's match begins while the room is still
    // being opened.
    stage.Tap("Chat room");
    core.Replace<FriendsRoom>("600000000", FriendMatchMode::Quick, true, bahram->Id);
    stage.RunFor(1);
    EXPECT_FALSE(IsInRoom());
    Tap("Cancel");
    stage.Tap("Chat room");
    stage.Tap("Play");
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("Leave"));
    EXPECT_FALSE(IsInRoom());
}

TEST_F(PublicRoomScene, APlusMemberCanVisitItDuringAMatch)
{
    // Keeps the turn from running out while the player is in the chat.
    GameController::instance().UnlimmitedTurnTime = true;
    bahram->Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0; }, 20));
    stage.RunFor(3);
    Tap("Go to chat room");
    EXPECT_FALSE(IsInRoom());
    core.Set<PlusAccount>();
    Tap("Go to chat room");
    ASSERT_TRUE(IsInRoom());
    EXPECT_EQ(InvitationStatus(), "4");
    Tap("Leave the room");
    EXPECT_FALSE(IsInRoom());
    EXPECT_TRUE(VelloranMirror::InRoom());
}

TEST_F(PublicRoomScene, ASenderCanBeInvitedGivenAGiftAndBlocked)
{
    const auto group = server.PlayFab().AddGroup("Aces", {server.MyPlayFabId()});
    core.Replace<MyCurrentGiftsStock>(1);
    Tap("Chat room");
    // An identifier sent as a message can be answered with an invitation straight from its row;
    // the second invitation goes through the sender's profile.
    BahramSays(bahram->Id);
    Tap("Invite the sender");
    stage.RunFor(4);
    EXPECT_TRUE(server.Data.Get("playfab group", group)["Invitations"].Has(bahram->Id));
    EXPECT_EQ(server.Requests("/Group/InviteToGroup"), 1);
    BahramSays("hello");
    TapNewestSender();
    Tap("Invite to group");
    stage.RunFor(4);
    EXPECT_EQ(server.Requests("/Group/InviteToGroup"), 2);
    Tap("Give a gift");
    EXPECT_EQ(bahram->ContentsReceived(VlmKeyCodes::Whisper).filter("Gift").size(), 1);
    EXPECT_TRUE(stage.Find("Waiting…"));
    bahram->Whisper(server.MyPlayFabId(), "GiftRequestAccepted|");
    stage.RunFor(1);
    EXPECT_TRUE(bahram->ContentsReceived(VlmKeyCodes::Global).last().contains("در مجموع 1 هدیه")) << "this one counts";
    Windows::Close("gift-accepted");
    stage.RunFor(1);
    Tap("Block");
    Tap("Yes");
    EXPECT_TRUE(stage.RunUntil([this] { return PhotonChatService::IsBlocked(bahram->Id); }, 5));
}

TEST_F(PublicRoomScene, ALongPressShowsToolsOnlyToAdministrators)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto holdNewestSender = [&] {
        const auto* sender = stage.Find(NewestRow())->findChild<QQuickItem*>("Sender");
        const auto place = sender->mapToScene(sender->boundingRect().center()).toPoint();
        // The temporary sequence sends its event at the end of the statement, so the finger is
        // down for the following 1.5 s.
        QTest::touchEvent(&stage.Window, screen.get()).press(0, place);
        stage.RunFor(1.5f);
        QTest::touchEvent(&stage.Window, screen.get()).release(0, place);
        stage.RunFor(1);
    };
    Tap("Chat room");
    BahramSays("hello");
    holdNewestSender();
    EXPECT_TRUE(stage.Find("room-profile"));
    Windows::Close("room-profile");
    stage.RunFor(1);

    core.Set<Moderator>();
    BahramSays("nonsense");
    // An administrator's long press opens the profile without waiting for the back end.
    server.Fail("/Client/", Local::Failure::Refusal());
    holdNewestSender();
    Tap("Mute 3 days");
    EXPECT_FALSE(stage.Find("room-profile"));
    // Arrives although the back end refuses requests, as the mute travels through the chat itself.
    EXPECT_EQ(bahram->ContentsReceived(200).last(), "F%ServerMute" + bahram->Id + "%3");
}
