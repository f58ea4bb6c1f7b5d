/*
 * Checks the realtime client, its rooms as well as its chat, against a simulated server. Become
 * gives the client an id and connects it; after that, a test calls the client, lets a Peer act or
 * disturbs the connection. Receive hands a message straight to the client without a server. Room
 * events are components that are read in the frame in which they appear, so the order of checks
 * and Step calls matters, while chat events are collected in Heard until a test takes them.
 */
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Online/OnlineFeatures/NetworkFigures.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Tests/Harness/RoomWorld.h"

namespace {

/// Records most of the chat's events.
struct Ear : IVLchatListener {
    Ear() { AddMeToList(); }

    // Empties the notes, so the next check sees just what has happened since this one.
    QString Take() { return std::exchange(Notes, {}).join(", "); }

    void OnVlDisconnected() override { Notes += "chat down"; }
    void OnVlConnected() override { Notes += "chat up"; }
    void OnVlGetMessages(const QString&, const QString& sender, const QString& text) override { Notes += sender + " says " + text; }
    void OnVlPrivateMessage(const QString& sender, const QString& text, const QString&, int) override { Notes += sender + ": " + text; }
    void OnVlSubscribed(const QStringList& channels) override { Notes += channels; }
    void OnVlStatusUpdate(const QString& user, int status) override { Notes += user + " is " + QString::number(status); }

    QStringList Notes;
};

// The names come in the order of the template arguments, not in the order of the events, and a
// name appears once however many events of its type exist.
template <class... Events>
QStringList NamesOfThose()
{
    QStringList names;
    ((core.Count<Events>() > 0 ? void(names += QString::fromUtf8(Ecs::NameOf<Events>())) : void()), ...);
    return names;
}

class RealtimeTest : public RoomWorld {
protected:
    /// Returns the names of this frame's main online events, such as `OnLeftRoom`.
    static QString RoomNews()
    {
        return NamesOfThose<OnConnectedToMaster, OnJoinRoomFailed, OnJoinRoomSuccessful, OnPlayerEnteredRoom, OnPlayerLeftRoom, OnLeftRoom,
            OnDisconnectedFromMaster>()
            .join(' ');
    }
    QString RoomNewsOf(float seconds)
    {
        QStringList news;
        // Reads the news before each step, so events of the current frame count too. Frames
        // without news add blanks, which simplified() removes.
        for (float passed = 0; passed < seconds; passed += frame, Step())
            news += RoomNews();
        return news.join(' ').simplified();
    }

    /// Prevents the login, so that the tests can choose the player's id.
    RealtimeTest()
    {
        server.Fail("", Local::Failure::Silence());
        // Subscribing before there is a connection is intended: the channel is reported as soon as
        // the chat is up.
        VelloranMirrorClientManager::Subscribe(Peer::publicRoom);
        Configuration::Set("AlternativeBackend/Address", "");
        Step(2);
    }

    // Logs in under an id, or changes to another one. The id has to be set before JoinServer,
    // because the server knows the connection by it.
    void Become(const QString& id)
    {
        core.Set<Backend>();
        core.Holder<Backend>().Replace<BackendId>(id);
        VelloranMirror::SetUniqueId(id);
        VelloranMirrorClientManager::instance().JoinServer();
        RunFor(0.3f);
    }

    // The message is handled during the call, so its events can be checked without a Step.
    static void Receive(int keyCode, const QString& content, const QString& record = "")
    {
        VelloranMirror::instance().Dispatch({content, record, "", "Global", keyCode});
    }

    Ear Heard;
};

class RealtimeOver : public RealtimeTest, public testing::WithParamInterface<TransportType> {
protected:
    // The base class has finished its own steps by now. Both ports are given, and the test
    // parameter decides which transport is used.
    RealtimeOver()
    {
        core.Replace<TransferToMirror>("127.0.0.1", GetParam(), Port(), Port(TransportType::Udp));
        Step();
    }
};
INSTANTIATE_TEST_SUITE_P(Realtime, RealtimeOver, testing::Values(TransportType::Tcp, TransportType::Udp),
    [](const auto& info) { return info.param == TransportType::Tcp ? "Tcp" : "Udp"; });

} // namespace

TEST_P(RealtimeOver, CreatesARoomThatAPeerCanJoin)
{
    Become("ME");
    RunFor(1);
    core.Replace<MyRankMode>(RankMode::Gold, 3);
    core.Replace<MyAvatar>(1003);
    core.Replace<MyBorders>(2);
    core.Replace<MyTitle>(1004);
    core.Replace<MyCardBack>(7);
    core.Replace<MMRS5>(1250);
    // The characters { and ∩ separate players and their fields in a room's record, so a name must
    // not carry them. They arrive as spaces: "a b c".
    core.Replace<MyName>("a{b∩c");
    VelloranMirror::ConnectToTheMaster();
    EXPECT_EQ(RoomNews(), "OnConnectedToMaster") << "at once";
    EXPECT_EQ(Heard.Take(), "chat up, " + Peer::publicRoom);
    Step();

    // The room does not exist yet, so joining it has to fail.
    VelloranMirror::JoinRoom("5", "1QM");
    EXPECT_EQ(RoomNewsOf(0.2f), "OnJoinRoomFailed");
    VelloranMirror::CreateRoom({"5", {{"GameType", "Charbarg"}, {"GameVariant", "1QM"}, {"SelfId", "ME_2"}}});
    EXPECT_EQ(RoomNewsOf(0.2f), "OnJoinRoomSuccessful");

    Peer peer("P", Port());
    peer.JoinRoom("5");
    EXPECT_EQ(RoomNewsOf(0.2f), "OnPlayerEnteredRoom");
    ASSERT_EQ(VelloranMirror::CurrentRoom()->PlayerCount(), 2);
    const auto& own = VelloranMirror::LocalPlayer()->customProperties;
    // The part of SelfId after the underscore: "ME_2" gives 2.
    EXPECT_EQ(own["id"], "2");
    // The values set above in a fixed order: avatar 1003, border 2, title 1004, card back 7 and
    // rating 1250. The name, the rank and the id end the text.
    EXPECT_TRUE(own["MetaData"].toString().startsWith("1003\u06512-1004-7-1250-"));
    EXPECT_TRUE(own["MetaData"].toString().endsWith("-a b c-Gold-3-ME"));

    VelloranMirror::CurrentRoom()->SetCustomProperties({{"WinnerCreated_ME", "Seen"}});
    // Setting a property does not change the local copy. It changes when the server's update
    // arrives, as the check after the pause shows.
    EXPECT_FALSE(VelloranMirror::CurrentRoom()->customProperties.contains("WinnerCreated_ME"));
    VelloranMirror::SendInRoomMessage("9Æسلام");
    RunFor(0.2f);
    EXPECT_TRUE(VelloranMirror::CurrentRoom()->customProperties.contains("WinnerCreated_ME"));
    VelloranMirror::Disconnect("test");
    peer.Leave();
    EXPECT_EQ(RoomNewsOf(0.2f), "OnLeftRoom") << "he has left first, whoever follows";
    EXPECT_EQ(peer.PayloadsReceived(9), QStringList{"سلام"});
    EXPECT_FALSE(core.Is<InPhotonMultiplayerRoom>());
}

TEST_P(RealtimeOver, NoticesEveryLossOfTheConnection)
{
    // The server closes the connection, falls silent or sends bytes that the client cannot accept,
    // or the game itself breaks off. The outcome must be the same.
    const std::vector<std::function<void(int)>> failures{
        [&](int connection) { Rooms.Links.Close(connection); },
        [&](int connection) { Rooms.Links.Silence(connection); },
        [&](int connection) { Rooms.Links.SendBatch(connection, QByteArray::fromHex("0000000000000000 02 0300")); },
        [&](int) { core.Set<MatchMakingInterrupted>(); },
    };
    for (const auto& fail : failures) {
        // Logging in again also shows that the client recovers from the failure before.
        Become("ME");
        VelloranMirror::CreateRoom();
        RunFor(0.2f);
        ASSERT_TRUE(core.Is<PhotonChatConnected>() && core.Is<InPhotonMultiplayerRoom>());
        Heard.Take();
        fail(Rooms.ConnectionOf("ME"));
        // Silence is noticed by waiting, so the limit is generous. MeasuresThePing shows that 7 s
        // of silence are not yet a loss.
        ASSERT_TRUE(RunUntil([] { return !core.Is<PhotonChatConnected>(); }, 11));
        EXPECT_EQ(RoomNews(), "OnLeftRoom OnDisconnectedFromMaster");
        EXPECT_EQ(Heard.Take(), "chat down");
        Step();
        EXPECT_FALSE(VelloranMirror::InRoom() || core.Is<InPhotonMultiplayerRoom>());
    }

    Rooms.Links.Stop();
    Step();
    VelloranMirror::ConnectToTheMaster();
    EXPECT_EQ(RoomNewsOf(11), "") << "an attempt that failed is no news";
}

TEST_P(RealtimeOver, MeasuresThePing)
{
    NetworkFigures figures;
    TextWidget label;
    LanguageChangerMono shown;
    // The child is declared after its parent and so is destroyed first. In the opposite order, the
    // label would delete an object on the stack.
    shown.setParent(&label);
    figures.setProperty("ping", QVariant::fromValue(&label));
    RunFor(6);
    EXPECT_EQ(shown.MyEnglishString, "–") << "0 would be the best there is";
    Rooms.Links.PingDelay = 0.6;
    Become("ME");
    RunFor(3);
    // The delay of 0.6 s makes 600 ms, and the rest allows for the time the frames take.
    EXPECT_NEAR(VelloranMirror::Ping(), 630, 40);
    EXPECT_NE(shown.MyEnglishString, "–");
    Rooms.Links.Silence(Rooms.ConnectionOf("ME"));
    RunFor(7);
    EXPECT_EQ(shown.MyEnglishString, "–") << "the line is silent, but not given up";
}

TEST(PingWindowTest, RestartsWithoutAConnectionAndWhenFull)
{
    PingWindow window;
    // The average is rounded down: (100 + 201) / 2 gives 150. A ping of 0 means no connection and
    // empties the window, so 300 is not mixed with the older values.
    for (const auto& [ping, average] : {std::pair{100, 100}, {201, 150}, {0, 0}, {300, 300}})
        EXPECT_EQ(window.Add(ping), average);
    for (int i = 0; i < 19; ++i)
        window.Add(300);
    // The 21st value since the restart: (20 * 300 + 321) / 21 = 301. The window is then full, and
    // 400 starts a new one.
    EXPECT_EQ(window.Add(321), 301);
    EXPECT_EQ(window.Add(400), 400);
}

TEST_F(RealtimeTest, ChatsUnderTheLatestId)
{
    Peer peer("P", Port());
    peer.SetFriends({"SECOND"});
    int statuses = 0;
    Rooms.Incoming = [&](const QString&, auto& message) { return statuses += message.keyCode == VlmKeyCodes::StatusToServer, true; };
    // Sends 201 pages before there is a connection. They count down, so that the newest, 1000, is
    // also the lowest and cannot be mistaken for the highest.
    for (int page = 1200; page >= 1000; --page)
        VelloranMirrorClientManager::instance().SendStatusToServer(page);
    VelloranMirrorClientManager::instance().SendFriendListToServer("P");
    RunFor(0.2f);
    Become("FIRST");
    EXPECT_LT(statuses, 3) << "only the newest waits";
    EXPECT_EQ(Heard.Take(), "chat up, P is 2, publicChatRoom_Tavrenholt");

    Become("SECOND");
    Heard.Take();
    // The page that was waiting is also announced under the second id, the one on the peer's
    // friend list.
    EXPECT_EQ(peer.ContentsReceived(VlmKeyCodes::StatusFromServer).mid(0, 3).join(' '), "0 2 1000");
    EXPECT_NE(Rooms.ConnectionOf("SECOND"), 0);
    peer.Whisper("SECOND", "psst");
    RunFor(0.2f);
    VelloranMirrorClientManager::instance().SendPublicMessage("", VelloranMirrorService::PublicRoomChannel());
    RunFor(0.2f);
    EXPECT_EQ(Heard.Take(), "P: psst, SECOND says Rdm msg0");
}

TEST_F(RealtimeTest, MergesRecordsAndSkipsIncompleteOnes)
{
    Receive(VlmKeyCodes::InRoomMessage, "9Æhello", "Request");
    EXPECT_FALSE(VelloranMirror::InRoom()) << "the talk of a room that was left";

    // æ separates the fields of the room, { the players, and µ the properties, with ¶ between key
    // and value. The pieces named "torn" lack their separators and must be skipped without losing
    // their neighbours.
    const auto first = "RæTrueæfalseæ2æA∩7∩True∩True∩id*1^old*x{B∩8∩False∩True∩id*2^old*x{tornæturn¶1µscore¶3µtornækey1µkey2";
    Receive(VlmKeyCodes::OnFriendListUpdate, "", first);
    Receive(VlmKeyCodes::OnRoomPropertiesUpdate, "score¶4", "RæTrueæFalseæ2æC∩8∩False∩True∩id*2æother¶5");
    Receive(VlmKeyCodes::OnPlayerEnteredRoom, "torn", "Request");
    EXPECT_EQ(RoomNews(), "");
    ASSERT_EQ(core.Count<OnRoomPropertiesUpdated>(), 1);
    // The content of the message counts as the change. The property "other", which is just in the
    // record, does not.
    EXPECT_EQ(VlmProperties::Write(core.All<OnRoomPropertiesUpdated>()[0].Get<OnRoomPropertiesUpdated>().propertiesThatChanged_Mirror),
        "score¶4");

    const auto& room = *VelloranMirror::CurrentRoom();
    // Merged from three sources: "turn" stays from the first record, "other" comes from the
    // second, and the 4 in the message replaces the older score of 3.
    EXPECT_EQ(VlmProperties::Write(room.customProperties), "other¶5µscore¶4µturn¶1");
    EXPECT_TRUE(room.IsOpen() && !room.IsVisible());
    ASSERT_EQ(room.PlayerCount(), 2);
    // C has the same number as B, 8, and takes B's place without inheriting the property "old". A
    // stays, although the second record does not list them.
    EXPECT_EQ(room.playersInRoom[1].uniqueId, "C");
    EXPECT_FALSE(room.playersInRoom[1].customProperties.contains("old"));
    EXPECT_EQ(RoomOptions{"42"}.GetRawString(), "42æTrueæTrueæ10æ1ætest*testætest");
}

TEST_F(RealtimeTest, OnlyMessagesWithAnOpCodeBecomeEvents)
{
    // 300 and -1 are no valid op codes, and "3" has no separator. In the last text just the first
    // Æ separates; the second belongs to the message.
    for (const auto* content : {"300Æx", "-1Æx", "3", "", "3Æ12-1Ærest"})
        Receive(VlmKeyCodes::InRoomMessage, content);
    const auto events = core.All<OnlineMessageReceived>();
    ASSERT_EQ(events.size(), 1);
    EXPECT_EQ(events[0].Get<OnlineMessageReceived>().OpCode, 3);
    EXPECT_EQ(events[0].Get<OnlineMessageReceived>().Message, "12-1Ærest");
}

TEST_F(RealtimeTest, TitleDataSetsTheServersAddress)
{
    const auto arrive = [&](const QHash<QString, QString>& titleData) {
        core.Set<Backend>();
        core.Holder<Backend>().Replace<TitleData>(titleData);
        Step();
        const auto& now = core.Get<TransferToMirror>();
        return QString("%1 %2 %3").arg(VelloranMirror::instance().AppSettings.Server).arg(now.tcpPort).arg(now.udpPort);
    };
    // The first port for U counts, not the later 2. The unknown X is ignored, and the TCP port
    // keeps its value.
    EXPECT_EQ(arrive({{"MirrorConfig", "there_Udp_U-9000,X-1,U-2"}}), "there 7777 9000");
    // No ports, an unknown transport and a port that is no number. Such a text is rejected as a
    // whole, so not even its address is taken over.
    for (const auto* bad : {"other_Udp", "other_Pigeon_T-1", "other_Tcp_T-x"})
        EXPECT_EQ(arrive({{"MirrorConfig", bad}}), "there 7777 9000");

    Restart();
    Step();
    // Checked before title data arrives, so the transport must have been remembered from before
    // the restart.
    EXPECT_EQ(VelloranMirror::instance().AppSettings.activeTransport, TransportType::Udp);
    EXPECT_EQ(arrive({}), "there 7777 9000");
    // Title data without the entry leaves the address as it is for now, but removes the remembered
    // one.
    EXPECT_FALSE(Preferences::Has("MirrorConfig"));
}
