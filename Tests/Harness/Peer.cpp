/*
 * Simulates a player who talks to the room server through its own realtime connection and needs no
 * scene. Polling delivers messages to one handler, which keeps the room's properties up to date
 * and answers them: it creates a room when none is found, starts the match, moves after a pause,
 * and marks the final result. Moves are worked out from the properties alone, so they can also be
 * asked for any seat. What is sent before the server's greeting waits in a queue, and one pending
 * step at most is kept for the countdown or the next move.
 */
#include "Tests/Harness/Peer.h"

#include "Engine/Clock.h"

namespace {

// Ids run from 1 to 52 with 13 ranks in a row per suit, so 13 has rank 13, 14 has rank 1 and 17
// has rank 4.
int RankOfId(int card)
{
    return (card - 1) % 13 + 1;
}

/// Returns the ids of the cards with this place and seat. Seat 0 matches any seat.
std::vector<int> CardsAt(const QString& cardsData, int place, int seat = 0)
{
    std::vector<int> cards;
    // An entry reads id, seat, place, so "17-1-2" is card 17 of seat 1 at place 2. Seat and place
    // are one digit each, so cutting four characters leaves the id. The length check skips empty
    // entries and keeps the indexing in range.
    for (const auto entry : QStringView(cardsData).tokenize(u'|'))
        if (entry.size() >= 5 && entry.back().digitValue() == place && (seat == 0 || entry[entry.size() - 3].digitValue() == seat))
            cards.push_back(entry.chopped(4).toInt());
    return cards;
}

/// Returns the ids of the first combination of cards whose ranks add up to `sum`, such as "-4-17", or nothing if no combination does.
std::optional<QString> FirstSet(std::span<const int> cards, int sum)
{
    if (sum == 0)
        return "";
    // Tries each card with the cards behind it and then goes on without it. For ids 4, 17 and 3
    // and a sum of 7, card 4 leaves 3; card 17 has rank 4 and overshoots, card 3 fits, and the
    // result is "-4-3".
    for (; sum > 0 && !cards.empty(); cards = cards.subspan(1))
        if (const auto rest = FirstSet(cards.subspan(1), sum - RankOfId(cards[0])))
            return "-" + QString::number(cards[0]) + *rest;
    return std::nullopt;
}

// Returns the dropped id followed by the ids it captures. Ranks below 11 take cards that make up
// 11 with them, rank 11 takes every card up to rank 11, and ranks 12 and 13 take one card of their
// own rank. If nothing fits, the dropped id stands alone.
QString CaptureWith(int dropped, std::vector<int> table)
{
    // The dropped card may already be listed on the table. Left there, a queen or king would
    // capture itself.
    std::erase(table, dropped);
    const auto rank = RankOfId(dropped);
    auto move = QString::number(dropped);
    if (rank < 11)
        return move + FirstSet(table, 11 - rank).value_or("");
    for (const auto card : table) {
        if (rank > 11 && RankOfId(card) == rank)
            return move + "-" + QString::number(card);
        if (rank == 11 && RankOfId(card) <= 11)
            move += "-" + QString::number(card);
    }
    return move;
}

} // namespace

std::vector<int> ReferenceDeck()
{
    std::vector<int> deck;
    // 7 and 52 share no factor, so each id comes up exactly once. The deck begins 4, 11, 18.
    for (int position = 0; position < 52; ++position)
        deck.push_back((7 * position + 3) % 52 + 1);
    return deck;
}

Peer::Peer(const QString& id, quint16 port, TransportType transport) : Id(id), Identity("1000\u06510-1000-0-120-3-Roya-Bronze-4-" + id)
{
    // The callbacks hold `this`, so a peer has to stay where it was constructed. They are set
    // before the start so that no message goes unhandled.
    _client.OnMessage = [this](const VlmNetworkMessage& message) { HandleMessage(message); };
    _client.OnDisconnected = [this] { RoomName.clear(); };
    _client.Start(transport, "127.0.0.1", port);
    _polling = PollEveryFrame();
}

Routine Peer::PollEveryFrame()
{
    // The condition is never true, so the polling doesn't end by itself.
    co_await Until([this] {
        _client.Poll(Clock::Now());
        return false;
    });
}

// Rooms

void Peer::Search()
{
    // The properties go out first, so that the server has them before the peer enters a room. If
    // no room is found, `HandleMessage` creates one.
    PublishProperties();
    Request(VlmKeyCodes::JoinRandomRoom, "0æTrueæTrueæ10æ1ætest*testætest",
        Records::Write({{"GameType", "Charbarg"}, {"GameVariant", Variant}, {"MainGame", "Tavrenholt"}, {"NewGameMode", "ServerSide"},
            {"test", "test"}}));
}

void Peer::CreateRoom(const QString& name)
{
    CreateRoom(name, Visibility::Hidden);
}

void Peer::CreateRoom(const QString& name, Visibility visibility)
{
    const Records::Properties properties{{"GameVariant", Variant}, {"GameType", "Charbarg"}, {"MainGame", "Tavrenholt"},
        {"FirstTurn", QString::number(FirstTurn)}, {"SelfId", Id + "_" + QString::number(WantedSeat)}, {"ServerId", Id},
        {"NewGameMode", "ServerSide"}, {"TableMode", TableMode}};
    PublishProperties();
    Request(VlmKeyCodes::CreateRoom,
        QStringList{name, "True", Records::BoolText(visibility == Visibility::Visible), "2", "1", Records::Write(properties, '^', '*'),
            "GameVariant"}
            .join(u'æ'),
        "");
}

void Peer::JoinRoom(const QString& name)
{
    PublishProperties();
    Request(VlmKeyCodes::JoinRoom, name + "_" + Variant);
}

void Peer::Leave()
{
    // Otherwise a countdown or a move that is still waiting would be sent after the peer has left.
    _nextStep.Stop();
    Request(VlmKeyCodes::LeaveRoom, "");
}

void Peer::PublishProperties()
{
    Records::Properties properties{{"CosmeticCard", CosmeticCard}, {"test", "test"}};
    if (!Identity.isEmpty())
        properties["MetaData"] = Identity;
    Request(VlmKeyCodes::UpdatePlayerProperties, Records::Write(properties, '|', '*'));
}

void Peer::SendInRoom(int opCode, const QString& payload)
{
    Send({QString::number(opCode) + u'Æ' + payload, "Request", Id, "InRoom", VlmKeyCodes::InRoomMessage});
}

void Peer::SendMove(const QString& cards)
{
    Request(VlmKeyCodes::CharbargServerSideMessage, Id + "|" + QString::number(Seat) + "|" + cards);
}

QString Peer::NextMove() const
{
    return NextMove(Room, Seat);
}

QString Peer::NextMove(const Records::Properties& room, int seat)
{
    constexpr int onTable = 1, inHand = 2;
    if (room["Turn"] != QString::number(seat))
        return {};
    if (room["GameState"] == "ShouldPick")
        return CaptureWith(room["DropedId"].toInt(), CardsAt(room["cardsData"], onTable));
    // Outside "ShouldPick" a card must be dropped, and the first one listed for this seat is
    // taken.
    const auto hand = CardsAt(room["cardsData"], inHand, seat);
    return hand.empty() ? QString() : QString::number(hand.front());
}

// Chat

void Peer::Subscribe(const QString& channel)
{
    SendToRelay(VlmKeyCodes::Subscription, channel);
}

void Peer::Say(const QString& text, const QString& channel)
{
    Send({text, "Global", Id, channel, VlmKeyCodes::Global});
}

void Peer::Whisper(const QString& to, const QString& text)
{
    Send({text, "", Id, to, VlmKeyCodes::Whisper});
}

void Peer::SetStatus(int status)
{
    SendToRelay(VlmKeyCodes::StatusToServer, QString::number(status));
}

void Peer::SetFriends(const QStringList& ids)
{
    SendToRelay(VlmKeyCodes::FriendList, ids.join(','));
}

void Peer::SendToRelay(int keyCode, const QString& content)
{
    Send({content, "", Id, "ServerMessage", keyCode});
}

void Peer::Request(int keyCode, const QString& content, const QString& content2)
{
    Send({content, content2, Id, "Global", keyCode});
}

void Peer::Send(const VlmNetworkMessage& message)
{
    if (_isGreeted)
        _client.Send(message);
    else
        _unsent.push_back(message);
}

// Received messages

QStringList Peer::ContentsReceived(int keyCode) const
{
    QStringList contents;
    for (const auto& message : Received)
        if (message.keyCode == keyCode)
            contents += message.content;
    return contents;
}

QStringList Peer::PayloadsReceived(int opCode) const
{
    QStringList payloads;
    for (const auto& content : ContentsReceived(VlmKeyCodes::InRoomMessage))
        if (content.section(u'Æ', 0, 0) == QString::number(opCode))
            payloads += content.section(u'Æ', 1);
    return payloads;
}

void Peer::HandleMessage(const VlmNetworkMessage& message)
{
    // Shared by all peers, so rooms created after a failed search get different names, beginning
    // with "1001".
    static int lastRoom = 1000;
    if (KeepsMessages)
        Received.push_back(message);
    switch (message.keyCode) {
    case VlmKeyCodes::OnConnectedToServer:
        OnGreeted();
        break;
    case VlmKeyCodes::OnJoinedRoomFailed:
        CreateRoom(QString::number(++lastRoom), Visibility::Visible);
        break;
    case VlmKeyCodes::OnCreatedRoomSuccess:
    case VlmKeyCodes::OnJoinedRoomSuccess:
        OnRoomEntered(message);
        break;
    case VlmKeyCodes::OnPlayerEnteredRoom:
        if (StartsMatch)
            Request(VlmKeyCodes::UpdateRoomProperties, "Start¶" + Id);
        [[fallthrough]];
    case VlmKeyCodes::InRoomMessage:
        // The identity goes out once per room, at the first sign of the opponent: his entry for
        // the one who waits, his first room message for the one who joined. `OnRoomEntered` resets
        // the flag.
        if (!_hasSentIdentity && !Identity.isEmpty())
            SendInRoom(1, Identity);
        _hasSentIdentity = true;
        break;
    case VlmKeyCodes::OnRoomPropertiesUpdate:
        OnPropertiesChanged(Records::Read(message.content));
        break;
    case VlmKeyCodes::OnPlayerLeftRoom:
        Leave();
        break;
    case VlmKeyCodes::OnLeftRoom:
        RoomName.clear();
        break;
    }
    // Comes last so that the callback sees the updated state.
    if (OnMessage)
        OnMessage(message);
}

void Peer::OnGreeted()
{
    // Set first, because `Send` would otherwise queue the two requests below. The waiting messages
    // follow them in their old order.
    _isGreeted = true;
    Request(VlmKeyCodes::UniqueId, "Tavrenholt");
    SendToRelay(VlmKeyCodes::StorePlayfabId, Id);
    for (const auto& message : std::exchange(_unsent, {}))
        Send(message);
}

void Peer::OnRoomEntered(const VlmNetworkMessage& message)
{
    const auto fields = message.content2.split(u'æ');
    RoomName = fields[0];
    Room = Records::Read(fields.value(5));
    // The peer's own record is the last one in the list. Its properties start at the fifth field,
    // where "id" holds the seat; without it the seat becomes 0.
    const auto ownRecord = fields.value(4).section('{', -1);
    Seat = Records::Read(ownRecord.section(u'∩', 4), '^', '*').value("id").toInt();
    _hasSeenResult = _hasSentIdentity = false;
}

void Peer::OnPropertiesChanged(const Records::Properties& changes)
{
    // Merged first, because the steps below read `Room` and not just the changes. Only the first
    // matching branch runs, so the end of a round is marked and not answered with a move, even if
    // the turn changes in the same update.
    Room.insert(changes);
    if (changes.contains("Start"))
        _nextStep = StartAfterCountdown();
    else if (changes.contains("RoundFinish"))
        MarkResult();
    else if (changes.contains("Turn") || changes.contains("GameState"))
        _nextStep = MoveAfterThinking();
    else if (_hasSeenResult && Room.keys().filter("WinnerCreated_").size() == 2)
        Leave();
}

Routine Peer::StartAfterCountdown()
{
    SendInRoom(12, "UnMute");
    co_await Seconds(Countdown);
    SendInRoom(16, "0,0,0,0,0");
}

Routine Peer::MoveAfterThinking()
{
    co_await Seconds(ThinkingTime);
    // The move is chosen after the pause, so it fits the room as it is now.
    if (const auto move = NextMove(); MakesMoves && !move.isEmpty())
        SendMove(move);
}

void Peer::MarkResult()
{
    const auto totals = Room.value("TotalScore");
    const auto highest = std::max(totals.section('-', 0, 0).toInt(), totals.section('-', 1).toInt());
    // In these variants a round's result is final only once a total exceeds 63: 64-40 is, 63-40 is
    // not. In the others the first round decides.
    const auto isLong = Variant.endsWith("RM") || Variant.endsWith("FSM");
    _hasSeenResult = highest > 63 || !isLong;
    if (_hasSeenResult)
        Request(VlmKeyCodes::UpdateRoomProperties, "WinnerCreated_" + Id + "¶Seen");
}
