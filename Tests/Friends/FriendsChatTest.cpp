#include "Engine/Clock.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Friends/FriendsChat/ChatFrameView.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Tests/Friends/FriendsWorld.h"

namespace {

class FriendsChat : public FriendsWorld {
protected:
    void Open(const Peer& peer)
    {
        InputService::OnFriendClickedForChatAction(peer.Id);
        Step();
    }

    void Send(const QString& text)
    {
        InputService::OnChatSendClickedAction(text);
        RunFor(0.2f);
    }

    ChatFrameView& chat = ChatFrameView::instance();
    Peer sara{Friend("Sara"), Port()};
    Peer omid{Friend("Omid"), Port()};
};

} // namespace

TEST_F(FriendsChat, ReloadingTheListKeepsTheChatAndUnreadMarks)
{
    Peer leaver(Friend("Leaver"), Port());
    Send("to nobody");
    Open(sara);
    Write(sara, "hi|there");
    Write(omid, "psst");
    Write(leaver, "RemoveMeRequest");
    Send("a┼b");
    FriendsService::OnSendStickerToFriendClick(3);
    RunFor(0.3f);
    EXPECT_EQ(Got(sara), (QStringList{"a┼b", "sticker┼3"}));
    EXPECT_EQ(Column(chat.Lines(), "text"), "sticker┼3 a┼b hi|there");
    EXPECT_EQ(Column(chat.Lines(), "stickerId"), "3 -1 -1");
    EXPECT_EQ(Column(chat.Lines(), "isMine"), "true true false");
    EXPECT_TRUE(chat.HasUnread());

    Open(omid);
    EXPECT_EQ(Column(chat.Lines(), "text"), "psst");
    EXPECT_FALSE(chat.HasUnread());
    EXPECT_EQ(core.Count<SelectedFriendForChat>(), 1u);
}

TEST_F(FriendsChat, AFriendWhoReturnsHasNoUnreadMessages)
{
    Open(sara);
    Write(sara, "hi");
    Send("hello");
    Write(sara, "RemoveMeRequest");
    RunFor(1);
    ASSERT_EQ(Names(), "Omid");
    Friend("Sara");
    EXPECT_FALSE(chat.HasUnread());
    Open(sara);
    EXPECT_EQ(Column(chat.Lines(), "text"), "hello hi");
}

TEST_F(FriendsChat, EachChatKeepsItsLastTenLines)
{
    Open(sara);
    for (int line = 1; line <= 11; ++line) {
        Write(sara, QString::number(line));
        RunFor(0.4f);
    }
    EXPECT_EQ(Column(chat.Lines(), "text"), "11 10 9 8 7 6 5 4 3 2");
    Open(omid);
    Send("before");
    Write(omid, "psst");
    Open(sara);
    for (int line = 1; line <= 12; ++line)
        Send(QString::number(line));
    Open(omid);
    EXPECT_EQ(Column(chat.Lines(), "text"), "psst before");
}

TEST_F(FriendsChat, TypedTextIsNeverACommand)
{
    Open(sara);
    for (const auto* text : {"SentActualGift", "hi|RemoveMeRequest"}) {
        Send(text);
        EXPECT_FALSE(ChatCommands::IsCommandChatMessage(sara.ContentsReceived(VlmKeyCodes::Whisper).last())) << text;
    }
    EXPECT_EQ(Column(chat.Lines(), "text"), "hi|RemoveMeRequest  SentActualGift ");
}

TEST_F(FriendsChat, ARudeStickerIsShownOnlyIfAllowed)
{
    Write(sara, "sticker┼60");
    for (const auto isAllowed : {false, true}) {
        core.Set<SettingBadWords>(isAllowed);
        Open(sara);
        EXPECT_EQ(Column(chat.Lines(), "stickerId"), isAllowed ? "60" : "1");
    }
}

TEST_F(FriendsChat, AMessageSurvivesALostConnectionOnEitherSide)
{
    Open(sara);
    Rooms.Links.Silence(Rooms.ConnectionOf(Me()));
    Send("one");
    RunFor(16);
    EXPECT_EQ(Got(sara), QStringList{"one"});

    Rooms.Links.Silence(Rooms.ConnectionOf(sara.Id));
    Send("two");
    EXPECT_EQ(Column(chat.Lines(), "text"), "two one");
    Peer saraAgain(sara.Id, Port());
    RunFor(1);
    EXPECT_EQ(Got(saraAgain), QStringList{"two"});

    // The server receives the message, but its confirmation is lost.
    Rooms.Incoming = [this](const QString& id, const VlmNetworkMessage& message) {
        if (message.keyCode == VlmKeyCodes::Whisper)
            Rooms.Links.Silence(Rooms.ConnectionOf(id));
        return true;
    };
    Send("three");
    Rooms.Incoming = {};
    RunFor(16);
    EXPECT_EQ(Got(saraAgain), (QStringList{"two", "three"}));
    EXPECT_EQ(Column(chat.Lines(), "text"), "three two one");
}

TEST_F(FriendsChat, OnASlowConnectionAMessageArrivesOnceAfterReconnecting)
{
    constexpr double delay = 1.5;
    Open(sara);
    Rooms.Links.PingDelay = delay;
    Rooms.Outgoing = [this](const QString& id, const VlmNetworkMessage& message) {
        if (id != Me() || message.keyCode != VlmKeyCodes::Whisper)
            return true;
        Rooms.Links.After(delay, [this, message] { Rooms.Links.Send(Rooms.ConnectionOf(Me()), message); });
        return false;
    };
    Rooms.Incoming = [this](const QString& id, const VlmNetworkMessage& message) {
        if (message.keyCode == VlmKeyCodes::Whisper)
            Rooms.Links.Silence(Rooms.ConnectionOf(id));
        return true;
    };
    Send("hello");
    Rooms.Incoming = {};
    RunFor(30);
    EXPECT_EQ(Got(sara), QStringList{"hello"});
}

TEST_F(FriendsChat, LostMessagesAreSentAgainExceptInvitations)
{
    Rooms.Links.Silence(Rooms.ConnectionOf(sara.Id));
    const QStringList said{ChatCommands::GameInvitation(FriendMatchMode::Quick, TypeOfGame::Charbarg),
        ChatCommands::AcceptedYourGameRequest(FriendMatchMode::Quick), ChatCommands::DeclinedYourGameRequest,
        ChatCommands::ICreatedFriendGameRoom("500000000", FriendMatchMode::Quick), "a line", ChatCommands::SentActualGift};
    for (const auto& text : said)
        PhotonChatService::SendMessageToUser(sara.Id, text);
    RunFor(65);
    Peer saraAgain(sara.Id, Port());
    RunFor(1);
    EXPECT_EQ(Got(saraAgain), said.last(2));
}

TEST_F(FriendsChat, MessagesWaitForAnAbsentFriendButCommandsExpire)
{
    omid.Vanish();
    Open(omid);
    Send("one");
    PhotonChatService::SendMessageToUser(omid.Id, ChatCommands::SentActualGift);
    Open(sara);
    Send("one");
    RunFor(70);
    const auto relay = core.Get<TransferToMirror>();
    core.Replace<TransferToMirror>();
    VelloranMirrorClientManager::instance().LeaveServer();
    RunFor(0.2f);
    PhotonChatService::SendMessageToUser(omid.Id, ChatCommands::GiftRequestSent);
    // The device sleeps for 70 seconds.
    server.SetClock(server.Now().addSecs(70));
    Clock::AddSleep(70);
    Step();
    core.Replace<TransferToMirror>(relay);
    Open(omid);
    Send("two");
    EXPECT_TRUE(Told.contains("will go out"));
    ASSERT_TRUE(RunUntil(VelloranMirrorClientManager::IsIdentified, 10));
    RunFor(1.5f);
    Told.clear();
    Rooms.Links.Close(Rooms.ConnectionOf(Me()));
    RunFor(10);
    EXPECT_EQ(Told, "");
    Peer omidAgain(omid.Id, Port());
    RunFor(0.3f);
    Send("three");
    RunFor(4);
    EXPECT_EQ(Got(omidAgain), (QStringList{"one", "two", "three"}));
    EXPECT_EQ(Got(sara), QStringList{"one"});
}

TEST_F(FriendsChat, AStrangerWhoWritesIsAddedForFree)
{
    core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(3);
    Peer stranger(Account("Stranger"), Port());
    const auto asked = server.Requests("/Client/GetAccountInfo");
    Write(stranger, "hey");
    Write(stranger, "remember me?");
    RunFor(0.5f);
    EXPECT_EQ(chat.property("strangerName"), "Stranger");
    EXPECT_EQ(server.Requests("/Client/GetAccountInfo"), asked + 1);
    InputService::OnNoneFriendMessagePanelAcceptClickedAction();
    RunFor(0.5f);
    EXPECT_FALSE(chat.HasStranger());
    EXPECT_TRUE(chat.HasUnread());
    Open(stranger);
    EXPECT_EQ(Column(chat.Lines(), "text"), "remember me? hey");
    EXPECT_EQ(core.Get<NumberOfAddedFriendsByThisPlayerSoFar>().value, 3);
}
