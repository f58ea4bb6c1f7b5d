#include "Server/Rooms/RoomServer.h"

#include <algorithm>

namespace Local {

// Far more than any client sends. Records of two players and a room must always fit into one message.
static constexpr qsizetype longestId = 128;
static constexpr qsizetype longestProperties = 2048;
static constexpr qsizetype longestText = 4096;

static bool IsTooLong(const VlmNetworkMessage& message)
{
    const auto isListOfPlayers = message.keyCode == VlmKeyCodes::FriendList || message.keyCode == VlmKeyCodes::TeamMembers;
    return (message.content.size() > longestText && !isListOfPlayers) || message.content2.size() > longestText
        || message.sender.size() > longestId || message.channel.size() > longestId;
}

/// What is left of the allowance for talk fills up by 50 a second. Of what everybody hears, a guest can say five lines at once and
/// then five in three seconds: more would leave no room for those of others. A game that starts asks for half a dozen things.
static double CostOfTalk(int keyCode)
{
    using namespace VlmKeyCodes;
    constexpr int questions[] = {Whisper, FriendList, TeamMembers, Subscription, UnSubscription};
    return keyCode == Global ? 30 : std::ranges::find(questions, keyCode) != std::end(questions) ? 10 : 0;
}

RoomServer::RoomServer() :
    Chat({
        .Tell = [this](const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message) { return TellCrowd(crowd, message); },
        .Answer = [this](int connection, const std::vector<VlmNetworkMessage>& messages) { Send(connection, messages); },
        .Kick = [this](int connection) { Links.Close(connection); },
    })
{
    Links.OnConnected = [this](int connection) { Welcome(connection); };
    Links.OnDisconnected = [this](int connection) { SeeOff(connection); };
    Links.OnMessage = [this](int connection, const VlmNetworkMessage& message) { Receive(connection, message); };
}

int RoomServer::ConnectionOf(const QString& id) const
{
    const auto found = _connectionsOf.find(id);
    return found == _connectionsOf.end() ? 0 : *found->second.rbegin();
}

Records::Properties RoomServer::RoomPropertiesOf(const QString& id) const
{
    const auto connection = ConnectionOf(id);
    return connection && _guests.at(connection).In ? _guests.at(connection).In->Properties : Records::Properties();
}

void RoomServer::PushToRoomOf(const QString& id, const Records::Properties& changes)
{
    if (const auto connection = ConnectionOf(id); connection && _guests.at(connection).In)
        Push(*_guests.at(connection).In, changes);
}

// Connections

void RoomServer::Welcome(int connection)
{
    Chat.OperateTheChatter(connection);
    Tell(_guests[connection] = {connection}, VlmKeyCodes::OnConnectedToServer, QString::number(connection));
}

void RoomServer::SeeOff(int connection)
{
    Leave(_guests.at(connection));
    Chat.OnPlayerDisconnect(connection);
    SetId(_guests.at(connection), {});
    _guests.erase(connection);
}

void RoomServer::Receive(int connection, VlmNetworkMessage message)
{
    auto& guest = _guests.at(connection);
    if (IsTooLong(message))
        return Links.Ignore(connection);
    if (Incoming && !Incoming(guest.Id, message))
        return;
    switch (message.keyCode) {
    case VlmKeyCodes::UniqueId:
        return Identify(guest, message.sender);
    case VlmKeyCodes::UpdatePlayerProperties:
        return MergeProperties(guest, message.content);
    case VlmKeyCodes::CreateRoom:
    case VlmKeyCodes::JoinRoom:
    case VlmKeyCodes::JoinRandomRoom:
        return FindRoom(guest, message);
    case VlmKeyCodes::LeaveRoom:
        return Dismiss(guest);
    default:
        if (message.keyCode >= VlmKeyCodes::Global && message.keyCode <= VlmKeyCodes::RequestMiniGame)
            ReceiveChat(guest, message);
        else if (guest.In)
            ReceiveInRoom(guest, message);
    }
}

void RoomServer::ReceiveChat(Guest& guest, const VlmNetworkMessage& message)
{
    if (guest.Talks.Take(CostOfTalk(message.keyCode), Links.Now()))
        Chat.OnVLServerMessageReceived(guest.Connection, message);
}

void RoomServer::ReceiveInRoom(Guest& guest, const VlmNetworkMessage& message)
{
    if (message.keyCode == VlmKeyCodes::UpdateRoomProperties)
        SetMarks(guest, message.content);
    else if (message.keyCode == VlmKeyCodes::InRoomMessage)
        Relay(guest, message.content);
    else if (message.keyCode == VlmKeyCodes::CharbargServerSideMessage)
        Move(guest, message.content);
    else if (guest.Connection == guest.In->Creator)
        ReceiveFromCreator(*guest.In, message);
}

void RoomServer::ReceiveFromCreator(Room& room, const VlmNetworkMessage& message)
{
    if (message.keyCode == VlmKeyCodes::MakeRoomOpen)
        room.IsOpen = Records::IsTrue(message.content);
    else if (message.keyCode == VlmKeyCodes::MakeRoomVisible)
        room.IsVisible = Records::IsTrue(message.content);
    List(room);
    if (message.keyCode == VlmKeyCodes::KickFromRoom && !room.IsSpent) {
        if (const auto kicked = std::ranges::find(room.Guests, message.content.toInt(), &Guest::Connection); kicked != room.Guests.end())
            Dismiss(**kicked);
    }
}

/// Ids are claimed, not proven, so nobody loses his link because another has his id; only if it is dead.
void RoomServer::Identify(Guest& guest, const QString& id)
{
    // As long as clients themselves bear silence.
    constexpr double patience = 10;
    if (id.isEmpty() || id != Records::ForPlayer(Records::ForRoom(id)) || Chat.ReservedIds.contains(id))
        return Links.Close(guest.Connection);
    const auto isRival = [&](const Guest* other) { return other != &guest && other->Id == id; };
    if (guest.Id == id || (guest.In && std::ranges::any_of(guest.In->Guests, isRival)))
        return;
    for (const auto connection : _connectionsOf[id])
        Links.Probe(connection, patience);
    SetId(guest, id);
}

void RoomServer::SetId(Guest& guest, const QString& id)
{
    if (const auto before = _connectionsOf.find(guest.Id); before != _connectionsOf.end()) {
        before->second.erase(guest.Connection);
        if (before->second.empty())
            _connectionsOf.erase(before);
    }
    guest.Id = id;
    if (!id.isEmpty())
        _connectionsOf[id].insert(guest.Connection);
}

void RoomServer::MergeProperties(Guest& guest, const QString& pairs)
{
    auto merged = guest.Properties;
    merged.insert(Records::Read(Records::ForPlayer(pairs), '|', '*'));
    if (Records::Write(merged).size() <= longestProperties)
        guest.Properties = std::move(merged);
}

// Coming and going

void RoomServer::FindRoom(Guest& guest, const VlmNetworkMessage& request)
{
    if (guest.Id.isEmpty())
        return;
    // Without a word: to hear that the old room was left would break off the new search.
    Leave(guest);
    if (IsPaused)
        Tell(guest, VlmKeyCodes::ServerIsPaused, "");
    else if (request.keyCode == VlmKeyCodes::CreateRoom)
        Create(guest, request.content);
    else if (request.keyCode == VlmKeyCodes::JoinRoom)
        JoinByName(guest, request.content);
    else
        JoinAny(guest, request.content2);
}

void RoomServer::Create(Guest& guest, const QString& options)
{
    const auto fields = options.split(u'æ');
    if (fields.size() != 7 || fields[0].isEmpty() || options.contains(u'µ') || options.contains(u'¶'))
        return Tell(guest, VlmKeyCodes::OnCreatedRoomFailed, "unreadable options");
    if (_rooms.contains(fields[0]))
        return Tell(guest, VlmKeyCodes::OnCreatedRoomFailed, "name taken");
    auto& room = _rooms[fields[0]] = {fields[0], Records::IsTrue(fields[1]), Records::IsTrue(fields[2]), Records::Read(fields[5], '^', '*'),
        fields[6].split('^'), guest.Connection};
    // The table's own keys: a creator who brings a result along would have won with the first push.
    for (const auto* key : {"cardsData", "Turn", "GameState", "DropedId", "scores", "TotalScore", "RoundFinish", "GlobalLoading"})
        room.Properties.remove(key);
    room.Properties.removeIf([](Records::Properties::iterator pair) { return pair.key().startsWith("WinnerCreated_"); });
    Enter(guest, room);
}

void RoomServer::JoinByName(Guest& guest, const QString& nameAndVariant)
{
    const auto found = _rooms.find(nameAndVariant.section('_', 0, 0));
    if (found != _rooms.end() && found->second.HasSeatFor(guest)
        && found->second.Properties.value("GameVariant") == nameAndVariant.section('_', 1))
        Enter(guest, found->second);
    else
        Tell(guest, VlmKeyCodes::OnJoinedSpecificRoomFailed, "no such room");
}

void RoomServer::JoinAny(Guest& guest, const QString& expectedPairs)
{
    auto expected = Records::Read(expectedPairs);
    expected.remove("test");
    const auto fits = [&](const Room& room) {
        return room.HasSeatFor(guest) && room.Properties.value("GameType") == "Charbarg"
            && std::all_of(expected.keyBegin(), expected.keyEnd(),
                [&](const QString& key) { return room.Properties.value(key) == expected.value(key); });
    };
    for (const auto& [name, room] : _listed)
        if (fits(*room))
            return Enter(guest, *room);
    Tell(guest, VlmKeyCodes::OnJoinedRoomFailed, "no room");
}

void RoomServer::Enter(Guest& guest, Room& room)
{
    auto* host = room.Guests.empty() ? nullptr : room.Guests.front();
    guest.In = &room;
    guest.Seat = host ? 3 - host->Seat : room.Properties.value("SelfId").endsWith("_2") ? 2 : 1;
    guest.IsAtTable = guest.HasSeenResult = false;
    room.Guests.push_back(&guest);
    List(room);
    Tell(guest, host ? VlmKeyCodes::OnJoinedRoomSuccess : VlmKeyCodes::OnCreatedRoomSuccess, room.Name);
    if (host)
        Tell(*host, VlmKeyCodes::OnPlayerEnteredRoom, RecordOf(guest));
}

/// Of thousands of rooms most are in play, and strangers search all the time.
void RoomServer::List(Room& room)
{
    if (room.IsOpen && room.IsVisible && !room.IsSpent && room.Guests.size() < 2)
        _listed[room.Name] = &room;
    else
        _listed.erase(room.Name);
}

void RoomServer::Leave(Guest& guest)
{
    if (!guest.In)
        return;
    Links.Prefer(guest.Connection, false);
    const auto record = RecordOf(guest);
    auto& room = *std::exchange(guest.In, nullptr);
    std::erase(room.Guests, &guest);
    const auto lateSeat = room.Match ? room.Match->LateSeat() : 0;
    room.Match.reset();
    room.IsSpent = true;
    List(room);
    if (room.Guests.empty())
        _rooms.erase(_rooms.find(room.Name));
    else if (auto& other = *room.Guests.front(); other.Seat == lateSeat)
        Dismiss(other);
    else
        Tell(other, VlmKeyCodes::OnPlayerLeftRoom, record);
}

void RoomServer::Dismiss(Guest& guest)
{
    Leave(guest);
    Tell(guest, VlmKeyCodes::OnLeftRoom, "");
}

// In a room

/// All that a client may write into its room: the creator that the match starts, and anybody that he has seen the result.
void RoomServer::SetMarks(Guest& guest, const QString& pairs)
{
    auto& room = *guest.In;
    const auto asked = Records::Read(pairs);
    Records::Properties marks;
    if (const auto seen = "WinnerCreated_" + guest.Id; asked.contains(seen) && !std::exchange(guest.HasSeenResult, true))
        marks[seen] = "Seen";
    if (asked.contains("Start") && guest.Connection == room.Creator) {
        marks["Start"] = guest.Id;
        PrepareMatch(room);
    }
    if (!marks.isEmpty())
        Push(room, marks);
}

void RoomServer::PrepareMatch(Room& room)
{
    constexpr double longestWaitForPlayers = 6;
    if (room.Guests.size() < 2 || std::exchange(room.IsSpent, true) || room.Properties.value("GameType") != "Charbarg")
        return;
    const auto service = ServiceOf(room);
    const auto opener = FixedOpener != 0 ? FixedOpener : room.Properties.value("FirstTurn") == "2" ? 2 : 1;
    room.Match = std::make_shared<Dealer>(service, opener, Dealer::Table::Of(room.Properties.value("GameVariant")));
    service.After(longestWaitForPlayers, [&room] { room.Match->Begin(); });
    for (const auto* player : room.Guests)
        Links.Prefer(player->Connection, true);
}

Dealer::Service RoomServer::ServiceOf(Room& room)
{
    // The clock of the seat in turn runs on after the last card, and the shortest has 10 s.
    static constexpr double longestWaitForLife = 5;
    const auto whileItLasts = [&room](std::function<void()> act) {
        return [match = std::weak_ptr(room.Match), act = std::move(act)] {
            if (!match.expired())
                act();
        };
    };
    return {
        .Push = [this, &room](const Records::Properties& changes) { Push(room, changes); },
        .After = [=, this](double seconds, std::function<void()> act) { Links.After(seconds, whileItLasts(std::move(act))); },
        .OnceHeard =
            [=, this, &room](int seat, std::function<void()> act) {
                const auto* guest = *std::ranges::find(room.Guests, seat, &Guest::Seat);
                Links.Probe(guest->Connection, longestWaitForLife, whileItLasts(std::move(act)));
            },
        .NewDeck = [this] { return FixedDeck.empty() ? CharbargTable::Shuffle(Chance) : FixedDeck; },
        .Now = [this] { return Links.Now(); },
    };
}

void RoomServer::Relay(Guest& guest, const QString& content)
{
    const auto& room = *guest.In;
    for (const auto* other : room.Guests)
        if (other != &guest)
            Send(other->Connection, {{content, "", guest.Id, "InRoom", VlmKeyCodes::InRoomMessage}});
    // A player shows his badges as soon as he sits at the table.
    guest.IsAtTable |= content.startsWith(u"16Æ");
    if (room.Match && std::ranges::all_of(room.Guests, &Guest::IsAtTable))
        room.Match->Begin();
}

/// "id|seat|card-card-…"
void RoomServer::Move(const Guest& guest, const QString& move)
{
    const auto fields = move.split('|');
    if (!guest.In->Match || fields.size() != 3 || fields[0] != guest.Id || fields[1] != QString::number(guest.Seat))
        return;
    CharbargTable::CardIds cards;
    for (const auto& card : fields[2].split('-'))
        cards.push_back(card.toInt());
    guest.In->Match->Move(guest.Seat, cards);
}

// Telling

void RoomServer::Push(Room& room, const Records::Properties& changes)
{
    room.Properties.insert(changes);
    const VlmNetworkMessage message{Records::Write(changes), RecordOf(room), "", "Global", VlmKeyCodes::OnRoomPropertiesUpdate};
    for (const auto* guest : room.Guests)
        Send(guest->Connection, {message});
}

void RoomServer::Tell(const Guest& guest, int keyCode, const QString& content)
{
    Send(guest.Connection, {{content, guest.In ? RecordOf(*guest.In) : "", "", "Global", keyCode}});
}

void RoomServer::Send(int connection, const std::vector<VlmNetworkMessage>& messages)
{
    std::vector<Framing::Message> passing;
    for (auto message : messages)
        if (!Outgoing || Outgoing(_guests.at(connection).Id, message))
            passing.emplace_back(std::move(message));
    Links.Send(connection, passing);
}

bool RoomServer::TellCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message)
{
    if (!Outgoing)
        return Links.Tell(crowd, message);
    for (const auto connection : std::set(crowd->Members))
        Send(connection, {message});
    return true;
}

QString RoomServer::RecordOf(const Guest& guest)
{
    auto properties = guest.Properties;
    properties["id"] = QString::number(guest.Seat);
    return QStringList{guest.Id, QString::number(guest.Connection), Records::Flag(guest.Connection == guest.In->Creator), "True",
        Records::Write(properties, '^', '*')}
        .join(u'∩');
}

QString RoomServer::RecordOf(const Room& room)
{
    QStringList guests;
    for (const auto* guest : room.Guests)
        guests += RecordOf(*guest);
    return QStringList{room.Name, Records::Flag(room.IsOpen), Records::Flag(room.IsVisible), "2", guests.join('{'),
        Records::Write(room.Properties), room.LobbyKeys.join(u'µ')}
        .join(u'æ');
}

} // namespace Local
