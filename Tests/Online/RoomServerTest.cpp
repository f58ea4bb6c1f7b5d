/*
 * Drives a room server with test clients and checks matches, pairing, chat and limits by what the
 * clients receive. Many tests seat two peers, let time pass with RunFor or RunUntil, and then
 * compare recorded messages or room properties. The fixed deck makes scores repeatable: a short
 * match ends 18-7, so tests that disturb a match take this result as proof that play went on. The
 * Incoming hook can drop messages before the server handles them. Two tests use the TwoClients
 * harness instead, and the last one needs only a card table.
 */
#include "Tests/Harness/RoomWorld.h"
#include "Tests/Harness/TwoClients.h"

#include <QDeadlineTimer>
#include <QTcpSocket>
#include <QUdpSocket>

using namespace VlmKeyCodes;

namespace {

class RoomsTest : public RoomWorld {
protected:
    RoomsTest() { Rooms.FixedDeck = ReferenceDeck(); }

    /// Brings both players into one room, and waits until the first cards are dealt.
    void SeatBoth(Peer& creator, Peer& joiner)
    {
        creator.Countdown = joiner.Countdown = 0;
        creator.Search();
        // The joiner searches only after the creator has its room, so that it finds this room
        // instead of opening a second one. A failed ASSERT leaves only this helper, not the test
        // that called it.
        ASSERT_TRUE(RunUntil([&] { return creator.IsInRoom(); }));
        joiner.Search();
        ASSERT_TRUE(RunUntil([&] { return creator.Room.contains("cardsData") && joiner.Room.contains("cardsData"); }));
    }

    /// Returns the values of a room property in all updates that `peer` has received.
    static QStringList Pushed(const Peer& peer, const QString& key)
    {
        QStringList values;
        // Updates without the key are skipped, but repeated values are kept in order of arrival,
        // so callers can check how often and in which order a property was sent.
        for (const auto& push : peer.ContentsReceived(OnRoomPropertiesUpdate))
            if (const auto changes = Records::Read(push); changes.contains(key))
                values += changes[key];
        return values;
    }
};

// Tests declared with TEST_P on this class run once for each transport. They must pass GetParam()
// both to Port and to the Peer, so that the two agree.
class RoomsOver : public RoomsTest, public testing::WithParamInterface<TransportType> { };
INSTANTIATE_TEST_SUITE_P(Realtime, RoomsOver, testing::Values(TransportType::Tcp, TransportType::Udp),
    [](const auto& info) { return info.param == TransportType::Tcp ? "Tcp" : "Udp"; });

} // namespace

TEST_P(RoomsOver, PlayTheReferenceMatch)
{
    Peer a("A1", Port(GetParam()), GetParam()), b("B2", Port(GetParam()), GetParam());
    SeatBoth(a, b);
    // The second number is the seat that holds the card: card 1 belongs to seat 2 and card 4 to
    // seat 1, as the moves in RejectsIllegalMoves confirm.
    EXPECT_TRUE(a.Room["cardsData"].startsWith("1-2-2|2-0-0|3-0-0|4-1-2|5-0-0|"));
    ASSERT_TRUE(RunUntil([&] { return !a.IsInRoom() && !b.IsInRoom(); }, 60));

    EXPECT_EQ(a.Room["scores"], "2-2-8-0-1-1-18|2-2-5-1-0-0-7");
    // The total of each seat is also the last number of its record in "scores": 18 and 7.
    EXPECT_EQ(Pushed(a, "TotalScore"), QStringList{"18-7"});
    EXPECT_EQ(Pushed(a, "GameState").count("ShouldPick"), 21);
    // Six hands use up the deck: 4 cards on the table and 6 times 2 x 4 cards for the players make
    // 52.
    EXPECT_EQ(Pushed(a, "RoundHand").join(""), "123456");
    EXPECT_EQ(Pushed(a, "cardsData"), Pushed(b, "cardsData"));
    EXPECT_EQ(a.PayloadsReceived(1), QStringList{b.Identity});
    EXPECT_EQ(Rooms.CountRooms(), 0);
}

TEST_F(RoomsTest, AStandardMatchGoesOnUntilATotalIsAbove63)
{
    Peer a("A1", Port()), b("B2", Port());
    a.Variant = b.Variant = "1RM";
    a.TableMode = "whatever he says";
    // The creator asks for seat 2, which leaves seat 1 for the joiner.
    a.WantedSeat = 2;
    SeatBoth(a, b);
    EXPECT_EQ(b.Seat, 1);
    ASSERT_TRUE(RunUntil([&] { return !a.IsInRoom(); }, 200));
    // Totals add up over the rounds. After the third round 52 is not above 63, so a fourth is
    // played, and 68 ends the match.
    EXPECT_EQ(Pushed(b, "TotalScore").join(' '), "18-7 34-11 52-18 68-22");
}

TEST_F(RoomsTest, RejectsIllegalMoves)
{
    Peer a("A1", Port()), b("B2", Port());
    // The peers must not play by themselves, because the test sends each move at a chosen moment.
    a.MakesMoves = b.MakesMoves = false;
    SeatBoth(a, b);
    // Sends all moves under the peer's own id and compares the room before and after. The room is
    // looked up through A1 for both peers, so A1 must still be in it.
    const auto changesNothing = [&](Peer& peer, const QStringList& moves) {
        const auto before = Rooms.RoomPropertiesOf("A1");
        for (const auto& move : moves)
            peer.Send({move, "Request", peer.Id, "Global", CharbargServerSideMessage});
        RunFor(0.5f);
        EXPECT_EQ(Rooms.RoomPropertiesOf("A1"), before) << moves[0].toStdString();
    };
    // It is the turn of A1. B2 tries its own card too early, then the card of A1 under its own
    // name, and finally the move that would be legal if A1 itself sent it.
    changesNothing(b, {"B2|2|1", "B2|1|4", "A1|1|4"});
    // These moves name a card of the opponent, a card not in the hand, ids outside 1 to 52, a
    // capture that is not possible, no card at all, or the wrong player.
    changesNothing(a, {"A1|1|1", "A1|1|2", "A1|1|0", "A1|1|53", "A1|1|4-11", "A1|1|", "A1|1", "B2|1|4"});

    a.SendMove("4");
    // The turn has passed to B2 after card 4, so this second card is ignored and DropedId goes
    // from 4 directly to 1.
    a.SendMove("11");
    RunFor(0.5f);
    b.SendMove("1");
    RunFor(0.5f);
    EXPECT_EQ(Pushed(a, "DropedId").join(' '), "4 1");
    // Ids repeat their rank after 13 cards, so 15 counts 2 and 22 counts 9. Some of these captures
    // add up to 11 but are still refused: 1-15-15-15-15-15 and 1-1-22 use a card repeatedly, and
    // 8-1-15 does not begin with the dropped card.
    changesNothing(b, {"B2|2|1", "B2|2|32", "B2|2|1-8", "B2|2|1-10", "B2|2|1-15-15-15-15-15", "B2|2|8-1-15", "B2|2|1-1-22"});
    // This capture is valid: 1 + 2 + 8 = 11, with the dropped card first.
    b.SendMove("1-15-8");
    RunFor(0.1f);
    EXPECT_EQ(a.Room["scores"], "0-0-0-0-0-0-0|1-0-2-0-0-0-1");

    // A client may not set scores, the start or the winner, nor remove its opponent. No time
    // passes before changesNothing, so its comparison covers these requests as well as the
    // repeated capture.
    b.Send({"TotalScore¶0-99µStart¶B2µWinnerCreated_A1¶Seen", "Request", "", "Global", UpdateRoomProperties});
    b.Send({QString::number(Rooms.ConnectionOf("A1")), "Request", "", "Global", KickFromRoom});
    changesNothing(b, {"B2|2|1-15-8"});
    EXPECT_TRUE(a.IsInRoom());
}

TEST_F(RoomsTest, AMatchStartsOnceAndOnlyForAKnownGame)
{
    Peer a("A1", Port()), b("B2", Port());
    SeatBoth(a, b);
    // The match already runs. A second start would show up as a second "A1" in the updates that B2
    // has received.
    a.Send({"Start¶A1", "Request", "", "Global", UpdateRoomProperties});
    RunFor(0.2f);
    EXPECT_EQ(Pushed(b, "Start"), QStringList{"A1"});

    Peer host("H", Port()), guest("G", Port());
    // The server creates a room for another GameType, but nobody can join it, so no match can
    // start there.
    host.Send({"612345678æTrueæFalseæ2æ1æGameVariant*1QM^GameType*Ridadætest", "", "H", "Global", CreateRoom});
    ASSERT_TRUE(RunUntil([&] { return host.IsInRoom(); }));
    guest.JoinRoom("612345678");
    EXPECT_TRUE(RunUntil([&] { return guest.ContentsReceived(OnJoinedSpecificRoomFailed).size() == 1; }));
}

TEST_F(RoomsTest, ReadyReportsBeforeTheMatchDoNotCount)
{
    Peer a("A1", Port()), b("B2", Port());
    // The creator must not start the match by itself, because the reports below have to arrive
    // before the start.
    a.StartsMatch = false;
    a.Search();
    ASSERT_TRUE(RunUntil([&] { return a.IsInRoom(); }));
    b.Search();
    ASSERT_TRUE(RunUntil([&] { return b.IsInRoom(); }));
    for (auto* peer : {&a, &b})
        peer->SendInRoom(16, "0,0,0,0,0");
    RunFor(0.2f);
    // From here on the server gets no in-room messages. If it had counted the early reports, the
    // match would go on. Instead it removes A1 and tells B2 that A1 has left.
    Rooms.Incoming = [](const QString&, VlmNetworkMessage& message) { return message.keyCode != InRoomMessage; };
    a.Send({"Start¶A1", "Request", "", "Global", UpdateRoomProperties});
    RunFor(11);
    EXPECT_EQ(a.ContentsReceived(OnLeftRoom).size(), 1);
    EXPECT_EQ(b.ContentsReceived(OnPlayerLeftRoom).size(), 1);
}

TEST_F(RoomsTest, PlayersWhoPreventMatchesArePairedLast)
{
    const auto search = [&](Peer& peer) {
        peer.Search();
        EXPECT_TRUE(RunUntil([&] { return peer.IsInRoom(); }));
    };
    {
        Peer leaver("L", Port());
        // Both branches of a conditional expression must be void here, hence void() for the
        // messages that need no reaction.
        leaver.OnMessage = [&](auto& message) { message.keyCode == OnJoinedRoomSuccess ? leaver.Leave() : void(); };
        for (int table = 1; table <= 3; ++table) {
            Peer host("H", Port());
            search(host);
            leaver.Search();
            RunFor(0.5f);
            // After leaving two rooms at once, the leaver is no longer paired with the waiting
            // host, so the third host sees nobody come and go.
            EXPECT_EQ(host.ContentsReceived(OnPlayerLeftRoom).size(), table < 3 ? 1 : 0);
        }
    }
    RunFor(0.2f);

    Peer idler("!", Port());
    idler.StartsMatch = false;
    for (int table = 1; table <= 2; ++table) {
        Peer guest("G", Port());
        // The idler has to search first. It then owns the room and is the one who should start the
        // match, which it never does, so the server removes it and tells the guest.
        search(idler), search(guest);
        EXPECT_TRUE(RunUntil([&] { return !guest.ContentsReceived(OnPlayerLeftRoom).isEmpty(); }, 6));
    }
    Peer first("F", Port()), second("S", Port()), last("L", Port());
    search(idler), search(first), search(second);
    // The idler's room is older and still has a free seat, yet the second player is led to the
    // first one. Only after a wait, when nobody else is available, does the last player get the
    // idler as an opponent.
    EXPECT_EQ(first.RoomName, second.RoomName);
    RunFor(5);
    search(last);
    EXPECT_EQ(last.RoomName, idler.RoomName);
}

TEST_F(RoomsTest, AdmitsOnlyMatchingPlayers)
{
    Peer host("H", Port()), stranger("S", Port()), guest("G", Port()), late("L", Port());
    host.CreateRoom("612345678");
    RunFor(0.2f);
    // The name is taken, so creation fails. Joining fails too, because the stranger has another
    // variant. Its search then opens the second room.
    stranger.CreateRoom("612345678");
    stranger.Variant = "1TM";
    stranger.JoinRoom("612345678");
    stranger.Search();
    RunFor(0.2f);
    EXPECT_EQ(stranger.ContentsReceived(OnCreatedRoomFailed).size(), 1);
    EXPECT_EQ(stranger.ContentsReceived(OnJoinedSpecificRoomFailed).size(), 1);

    // One of the two rooms is hidden, and the other one has another variant. The guest therefore gets a third room.
    guest.Search();
    RunFor(0.2f);
    EXPECT_EQ(Rooms.CountRooms(), 3);
    // The guest moves without leaving first. Its own room is empty then and disappears, which
    // brings the count from 3 to 2, and no OnLeftRoom is sent for the move. The room is now full,
    // so the late player is refused.
    guest.JoinRoom("612345678");
    RunFor(0.2f);
    late.JoinRoom("612345678");
    RunFor(0.2f);
    EXPECT_EQ(guest.RoomName, "612345678");
    EXPECT_TRUE(guest.ContentsReceived(OnLeftRoom).isEmpty());
    EXPECT_EQ(Rooms.CountRooms(), 2);
    EXPECT_FALSE(late.IsInRoom());
}

TEST_P(RoomsOver, DeliverManyLongTextsInOrder)
{
    Peer a("A", Port(GetParam()), GetParam());
    // ConnectionOf returns 0 until the server knows the id, and a text sent to connection 0 would
    // not reach the peer.
    ASSERT_TRUE(RunUntil([&] { return Rooms.ConnectionOf("A") != 0; }));
    QStringList texts;
    // The letters from 'A' to 'z' give 58 texts, about 3.8 million characters. Each text has a
    // letter of its own, so a lost, mixed or reordered text makes the lists differ.
    for (char letter = 'A'; letter <= 'z'; ++letter) {
        texts += QString(65534, letter);
        Rooms.Links.Send(Rooms.ConnectionOf("A"), {.content = texts.back(), .keyCode = Global});
    }
    // Data that exceeds the sockets' buffers is sent later, in real time.
    for (const QDeadlineTimer patience(20'000); a.ContentsReceived(Global).size() < texts.size() && !patience.hasExpired();) {
        QCoreApplication::processEvents();
        Routine::StepAll();
    }
    EXPECT_TRUE(a.ContentsReceived(Global) == texts);
}

TEST_P(RoomsOver, StopTheMatchWhenAPlayerDisconnects)
{
    Peer a("A1", Port(GetParam()), GetParam()), b("B2", Port(GetParam()), GetParam());
    // The server never learns that B2 wants to leave. B2 therefore stays in its room after the
    // match has stopped, and only the loss of its connection can end the room.
    Rooms.Incoming = [](const QString&, VlmNetworkMessage& message) { return message.keyCode != LeaveRoom; };
    SeatBoth(a, b);
    ASSERT_TRUE(RunUntil([&] { return b.Room.contains("DropedId"); }));
    a.Vanish();
    RunFor(1);
    // Nothing may follow the news that the opponent has left: the turn stays where it was and no
    // further move is made.
    EXPECT_EQ(b.Received.back().keyCode, OnPlayerLeftRoom);
    EXPECT_EQ(b.Room["Turn"], "1");

    Rooms.Links.Silence(Rooms.ConnectionOf("B2"));
    // A new client takes over the id while the old connection is silent but not closed. The old
    // one must be dropped and its room removed, which leaves only the room of the new client.
    Peer again("B2", Port());
    again.Search();
    RunFor(11);
    EXPECT_FALSE(b.IsConnected());
    EXPECT_TRUE(again.IsInRoom());
    EXPECT_EQ(Rooms.CountRooms(), 1);
}

TEST_F(RoomsTest, OthersCannotDisturbAMatch)
{
    Peer a("A1", Port()), b("B2", Port());
    b.Subscribe();
    SeatBoth(a, b);
    // A1 tries to kick its opponent and to take over its id, and then another client logs in with
    // the same id. The match must survive all three.
    a.Send({QString::number(Rooms.ConnectionOf("B2")), "Request", "", "Global", KickFromRoom});
    a.Send({"", "Request", "B2", "Global", UniqueId});
    Peer namesake("B2", Port());

    std::list<Peer> shouters;
    for (int count = 0; count < 1000; ++count)
        (count % 100 ? shouters.back() : shouters.emplace_back(QString::number(count), Port())).Say("hey");
    RunFor(1);
    a.Say("good luck");
    RunFor(12);
    EXPECT_TRUE(std::ranges::all_of(shouters, &Peer::IsConnected));
    EXPECT_TRUE(b.ContentsReceived(Global).contains("good luck"));
    EXPECT_LT(b.ContentsReceived(Global).size(), 100);

    // The server disconnects a client that sends too much, but not the receiver of its messages.
    const VlmNetworkMessage tooLong{QString(60'000, 'x'), "", "S", "B2", Whisper}, tooMany{"x", "", "S", "B2", Whisper};
    // One message of 60,000 characters is too much, and so are 200 messages of one character. In
    // both cases the sender's id must have no connection afterwards.
    for (const auto& [message, count] : {std::pair{tooLong, 1}, {tooMany, 200}}) {
        Peer flooder("S", Port());
        RunFor(0.2f);
        for (int sent = 0; sent < count; ++sent)
            flooder.Send(message);
        RunFor(0.2f);
        EXPECT_EQ(Rooms.ConnectionOf("S"), 0) << count;
    }
    ASSERT_TRUE(RunUntil([&] { return !a.IsInRoom() && !b.IsInRoom(); }, 60));
    EXPECT_EQ(b.Room["TotalScore"], "18-7");
}

TEST_F(RoomsTest, ReceivingManyPrivateMessagesDisconnectsNobody)
{
    Peer victim("V", Port());
    std::list<Peer> whisperers;
    for (int number = 0; number < 30; ++number)
        whisperers.emplace_back(QString::number(number), Port());
    // 30 senders in 40 passes make 1200 messages within 10 s. The victim also changes its status
    // four times a second, so it is an active sender itself, and what it receives must not count
    // against it.
    for (int count = 0; count < 40; ++count) {
        for (auto& whisperer : whisperers)
            whisperer.Whisper("V", "hey");
        victim.SetStatus(1000 + count);
        RunFor(0.25f);
    }
    EXPECT_GT(victim.ContentsReceived(Whisper).size(), 300);
}

TEST_F(RoomsTest, NobodyCanUseTheIdsOfTheServersBots)
{
    for (const auto& id : {Local::ChatBot::Id, Local::AutoModerator::Id}) {
        Peer impostor(id, Port());
        RunFor(0.2f);
        EXPECT_FALSE(impostor.IsConnected()) << id.toStdString();
    }
}

TEST_F(RoomsTest, AnOverdueMoveLosesEvenIfTheOpponentLeaves)
{
    // The departure of the opponent counts as leaving while the move is still in time, and the
    // late player stays. Once the move is overdue, the late player is the one removed. The limit
    // lies between 26 and 32 s for 1QM, and between 16 and 22 s for 1TM.
    for (const auto& [variant, seconds, told] :
        {std::tuple{"1QM", 26, OnPlayerLeftRoom}, {"1QM", 32, OnLeftRoom}, {"1TM", 16, OnPlayerLeftRoom}, {"1TM", 22, OnLeftRoom}}) {
        Peer late("A1", Port()), patient("B2", Port());
        late.MakesMoves = false;
        late.Variant = patient.Variant = variant;
        SeatBoth(late, patient);
        RunFor(static_cast<float>(seconds));
        // Clearing the list makes the first entry the server's reaction to the departure.
        late.Received.clear();
        patient.Leave();
        RunFor(0.2f);
        ASSERT_FALSE(late.Received.empty());
        EXPECT_EQ(late.Received.front().keyCode, told) << variant << ' ' << seconds;
    }
}

TEST_F(RoomsTest, TheChatBotPlaysOnlyWithPlayersInTheRoom)
{
    Peer player("P", Port());
    const auto& bot = server.Get<Local::RoomsPart>().Bot;
    // The case without a subscription must come first, because the player stays subscribed
    // afterwards.
    for (const auto isInRoom : {false, true}) {
        if (isInRoom)
            player.Subscribe();
        player.Send({".startChatBot", "Global", "P", Peer::publicRoom, RequestMiniGame});
        RunFor(0.2f);
        EXPECT_EQ(bot.AnswerIn(Peer::publicRoom).has_value(), isInRoom);
    }
}

TEST_F(RoomsTest, SurvivesRandomInput)
{
    Peer a("A1", Port()), b("B2", Port());
    SeatBoth(a, b);
    // The constant seed gives the same input in every run, so a failure can be repeated.
    std::mt19937 random(5);
    // The list mixes the protocol's separators with names that exist, such as the room "77" and
    // the player A1, so that some texts get past the first checks.
    const QStringList words{"", "Start", "1", "-1", "True", "77", "A1", "16Æ", "æ", "µ", "¶", "|", "*", "^", "∩", "{", "-", "_", "ô", ","};
    const auto anyText = [&] {
        QString text;
        for (auto count = random() % 12; count > 0; --count)
            text += words[random() % words.size()];
        return text;
    };
    const std::array codes{1, 2, 3, 6, 7, 10, 14, 15, 16, 17, 200, 201, 202, 203, 204, 206, 207, 214, 215, 302, 302, 667, -1};

    for (int round = 0; round < 100; ++round) {
        Peer one("X", Port()), other("Y", Port());
        one.CreateRoom("77");
        other.JoinRoom("77");
        QTcpSocket raw;
        raw.connectToHost(QHostAddress::LocalHost, Port());
        auto bytes
            = Framing::WithLengthPrefix(*Framing::WriteBatch(0, {VlmNetworkMessage{anyText(), anyText(), "Z", "", 4}, Framing::Ping{}}));
        // One byte of a valid batch is replaced, so the damage can hit the length prefix as well
        // as the content.
        bytes[random() % bytes.size()] = static_cast<char>(random());
        raw.write(bytes);
        QUdpSocket().writeDatagram(bytes, QHostAddress::LocalHost, Port(TransportType::Udp));
        Step(6);
        for (int i = 0; i < 40; ++i)
            (i % 2 ? one : other).Send({anyText(), anyText(), i % 2 ? "X" : "Y", anyText(), codes[random() % codes.size()]});
        Step(2);
    }
    // The match of A1 and B2 runs during all 100 rounds and must still end with its usual result.
    ASSERT_TRUE(RunUntil([&] { return !a.IsInRoom() && Rooms.CountRooms() == 0; }, 60));
    EXPECT_EQ(a.Room["TotalScore"], "18-7");
}

TEST_F(RoomsTest, DisconnectsInvalidOrSilentClients)
{
    // The first input announces 2,147,483,647 bytes. The second is complete, with 11 bytes as
    // announced, but its content is invalid. Both must end the connection at once. The third
    // announces 32 bytes and sends one, so only the silence that follows can end it, within 31 s.
    for (const auto& [bytes, seconds] : {std::pair{"7FFFFFFF", 0.2f}, {"0000000B 0000000000000000 02 0300", 0.2f}, {"00000020 00", 31.f}}) {
        QTcpSocket raw;
        raw.connectToHost(QHostAddress::LocalHost, Port());
        // The server speaks first. Waiting for its bytes makes sure that it has accepted the
        // connection.
        ASSERT_TRUE(RunUntil([&] { return raw.bytesAvailable() > 0; }));
        raw.write(QByteArray::fromHex(bytes));
        EXPECT_TRUE(RunUntil([&] { return raw.state() == QTcpSocket::UnconnectedState; }, seconds)) << bytes;
    }
}

TEST_F(RoomsTest, TheRelayRejectsForgedSenders)
{
    Peer a("A", Port()), b("B", Port()), c("C", Port());
    a.Subscribe("room");
    a.Subscribe("room");
    b.Subscribe("room");
    RunFor(0.2f);
    // Each answer lists all subscriptions so far, and a repeated one is listed twice.
    EXPECT_EQ(a.ContentsReceived(SubscriptionDelivery), QStringList({"room", "roomôroom"}));

    b.Say("hello", "room");
    // B may not speak as C, nor without a sender. A message to an unknown receiver is lost and not
    // returned either, as the lists below show.
    b.Send({"forged", "Global", "C", "room", Global});
    b.Send({"forged", "", "", "A", Whisper});
    b.Whisper("nobody", "lost");
    RunFor(1);
    b.Whisper("A", "psst");
    RunFor(0.2f);
    EXPECT_EQ(a.ContentsReceived(Global), QStringList{"hello"});
    EXPECT_EQ(b.ContentsReceived(Global), QStringList{"hello"});
    EXPECT_EQ(a.ContentsReceived(Whisper), QStringList{"psst"});
    // The sender gets a copy of its own private message, in a channel that names the receiver.
    EXPECT_EQ(b.ContentsReceived(Whisper), QStringList{"psst"});
    EXPECT_EQ(b.Received.back().channel, "x:A");
    EXPECT_TRUE(c.ContentsReceived(Global).isEmpty());

    // One request ends the subscription, although A has subscribed twice.
    a.Send({"room", "", "A", "ServerMessage", UnSubscription});
    RunFor(0.2f);
    EXPECT_EQ(a.ContentsReceived(UnSubscriptionDelivery), QStringList{"room"});
    EXPECT_EQ(a.ContentsReceived(AnotherUserUnSubscribedToChannel), QStringList{"A"});
}

TEST_F(RoomsTest, FriendsReceiveEachOthersStatus)
{
    // With presence, A first hears 0 for B and for C, then 2 when B comes online, its own status
    // 1003, and 0 when it vanishes. The friend with the overlong id is left out. Without presence,
    // only 1003 arrives.
    for (const auto& [tellsPresence, heard] : {std::pair{true, "0 0 2 1003 0"}, {false, "1003"}}) {
        Rooms.Chat.TellsPresence = tellsPresence;
        Peer a("A", Port());
        a.SetFriends({"B", "C", QString(1000, 'x')});
        RunFor(0.2f);
        Peer b("B", Port());
        b.SetStatus(1003);
        RunFor(0.2f);
        b.Vanish();
        RunFor(0.2f);
        EXPECT_EQ(a.ContentsReceived(StatusFromServer).join(' '), heard);
    }
}

/// Other players try to make a client send many answers. The server must not disconnect the client.
TEST(TwoClientsTest, AClientIsNotDisconnectedForItsAnswers)
{
    TwoClients clients;
    clients.Rooms.FixedDeck = ReferenceDeck();
    clients.Rooms.FixedOpener = 1;
    const auto victim = clients.ReportOf(0).Id, opponent = clients.ReportOf(1).Id;
    // A reconnected client would have another connection, so comparing this value at the end shows
    // that the victim was never cut off.
    const auto link = clients.ConnectionOf(0);
    {
        std::list<RealtimeClient> helpers(4);
        for (auto& helper : helpers)
            helper.Start(TransportType::Tcp, "127.0.0.1", clients.server.Port(Local::Ports::Rooms));
        clients.Search(1);
        EXPECT_TRUE(clients.RunUntil(
            [&, now = 0.]() mutable {
                now += TwoClients::FrameLength;
                for (int number = 0; auto& helper : helpers) {
                    const auto id = "HELPER" + QString::number(++number);
                    helper.Poll(now);
                    // Each helper first claims the victim's id and then its own, in every frame.
                    // After the first second it sends requests to the victim instead of
                    // registering.
                    helper.Send({"", "", victim, "", UniqueId});
                    helper.Send({"", "", id, "", UniqueId});
                    helper.Send(now < 1 ? VlmNetworkMessage{id, "", id, "", StorePlayfabId}
                                        : VlmNetworkMessage{"RemoveMeRequest|" + id, "", id, victim, Whisper});
                    for (const auto* word : {"1Æ", "6Æ"})
                        clients.Rooms.Links.Send(link, {word + opponent, "", opponent, "InRoom", InRoomMessage});
                }
                return clients.AreIdleAtMenu();
            },
            400));
    }
    clients.RunFor(0.5);
    EXPECT_EQ(clients.ConnectionOf(0), link);
    EXPECT_EQ(clients.ReportOf(0).Totals, "18-7");
    EXPECT_EQ(clients.ReportOf(1).Totals, "18-7");
}

/// One stranger leaves each room as soon as it has joined it. The other creates a room, but never starts a match in it. Both reconnect
/// after leaving a room.
TEST(TwoClientsTest, MeetDespiteStrangersWhoPreventMatches)
{
    TwoClients clients({}, {"OnlinePvpMode_NEW=0.0.0|PlayerOnly"});
    clients.Rooms.SetProbation(5);
    clients.RunFor(5);
    std::array<RealtimeClient, 2> strangers;
    const VlmNetworkMessage requests[] = {{"", "GameVariant¶1QM", "LEAVER", "Global", JoinRandomRoom},
        {"!æTrueæTrueæ2æ1æGameVariant*1QM^GameType*Charbargætest", "", "IDLER", "Global", CreateRoom}};
    for (std::size_t number = 0; number < strangers.size(); ++number) {
        auto& stranger = strangers[number];
        const auto come = [&] { stranger.Start(TransportType::Tcp, "127.0.0.1", clients.server.Port(Local::Ports::Rooms)); };
        // Stop is called below after joining or leaving a room. The stranger then connects again
        // and repeats its request, so it keeps getting in the way.
        stranger.OnDisconnected = come;
        // The request is copied into the handler, while the stranger is captured by reference,
        // which stays valid because the array outlives the loop.
        stranger.OnMessage = [&, request = requests[number]](const VlmNetworkMessage& heard) {
            if (heard.keyCode == OnJoinedRoomSuccess || heard.keyCode == OnLeftRoom)
                return stranger.Stop();
            // The id must be sent before the request. A failed attempt to join needs only the
            // request again.
            if (heard.keyCode == OnConnectedToServer)
                stranger.Send({"", "", request.sender, "", UniqueId});
            if (heard.keyCode == OnConnectedToServer || heard.keyCode == OnJoinedRoomFailed)
                stranger.Send(request);
        };
        come();
    }
    clients.SearchAtOnce(1, 1);
    EXPECT_TRUE(clients.RunUntil(
        [&, now = 0.]() mutable {
            now += TwoClients::FrameLength;
            for (auto& stranger : strangers)
                stranger.Poll(now);
            return clients.ReportOf(0).IsAgainstPerson() && clients.ReportOf(1).IsAgainstPerson();
        },
        120));
}

TEST(CharbargTable, AJackOnALoneJackCountsTwoSweeps)
{
    // The first four cards go to player 1, the next four to player 2, and 5 to 8 lie on the table.
    // The loop adds the remaining cards, so that the deck has all 52 without duplicates.
    Local::CharbargTable::CardIds deck{11, 24, 1, 14, 37, 2, 3, 4, 5, 6, 7, 8};
    for (int card = 1; card <= 52; ++card)
        if (std::ranges::count(deck, card) == 0)
            deck.push_back(card);
    Local::CharbargTable table(deck);
    ASSERT_TRUE(table.Drop(1, 11));
    // A jack must take everything it can, so leaving out card 8 is refused. The order of the taken
    // cards does not matter.
    EXPECT_FALSE(table.Take(1, {5, 6, 7}));
    ASSERT_TRUE(table.Take(1, {8, 7, 6, 5}));
    EXPECT_EQ(table.Score(1), 1);
    ASSERT_TRUE(table.Drop(2, 37));
    EXPECT_FALSE(table.CanDroppedCardTake());
    ASSERT_TRUE(table.Drop(1, 24) && table.Take(1, {37}));
    // Cards 11, 24 and 37 are jacks and count 1 each. The capture of the lone jack adds two sweeps
    // of 5, which makes 13.
    EXPECT_EQ(table.Score(1), 3 + 10);
}
