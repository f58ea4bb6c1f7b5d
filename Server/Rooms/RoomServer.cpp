#include "Server/Rooms/RoomServer.h"

#include <algorithm>

namespace Local {

using enum Room::Stage;

// What a client may send, which is far more than any does.

static constexpr qsizetype longestText = 4096;
/// Those of one player. Whatever changes in a room, both players are sent the properties of both.
static constexpr qsizetype longestProperties = 512;

static bool IsTooLong(const VlmNetworkMessage& message)
{
    const auto isListOfPlayers = message.keyCode == VlmKeyCodes::FriendList || message.keyCode == VlmKeyCodes::TeamMembers;
    return (message.content.size() > longestText && !isListOfPlayers) || message.content2.size() > longestText
        || message.sender.size() > longestId || message.channel.size() > longestId;
}

/// What a message takes from the guest's `RateLimiter`. A line that everybody hears is dear, as too many would leave no room for those
/// of others: a newcomer can say five at once, whoever was quiet for ten seconds 16, and after that both five in three seconds. A
/// game that starts asks for half a dozen things at once, which must all pass.
static double CostOfTalk(const VlmNetworkMessage& message)
{
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        return 30;
    case VlmKeyCodes::InRoomMessage:
    case VlmKeyCodes::Whisper:
        // A long text costs more: if the other's link is slow, moves and news of friends have to wait behind it.
        return 10 + static_cast<double>(message.content.size()) / 25;
    case VlmKeyCodes::UniqueId:
    case VlmKeyCodes::FriendList:
    case VlmKeyCodes::TeamMembers:
    case VlmKeyCodes::Subscription:
    case VlmKeyCodes::UnSubscription:
    case VlmKeyCodes::RequestMiniGame:
        return 10;
    default:
        return 0;
    }
}

RoomServer::RoomServer() :
    Chat({
        .SendTo = [this](const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message) { return SendToCrowd(crowd, message); },
        .Answer = [this](int connection, const std::vector<VlmNetworkMessage>& messages) { Send(connection, messages); },
        .PingThen = [this](int connection, std::function<void()> act) { Links.PingThen(connection, std::move(act)); },
        .After = [this](double seconds, std::function<void()> act) { Links.After(seconds, std::move(act)); },
        .Kick = [this](int connection) { Links.Close(connection); },
    })
{
    Links.OnConnected = [this](int connection) { Welcome(connection); };
    Links.OnMessage = [this](int connection, const VlmNetworkMessage& message) { Receive(connection, message); };
    Links.OnDisconnected = [this](int connection) { SeeOff(connection); };
}

// From the first word to the last

void RoomServer::Welcome(int connection)
{
    Chat.OperateTheChatter(connection);
    SendTo(_guests[connection] = {connection, Links.Now()}, VlmKeyCodes::OnConnectedToServer, QString::number(connection));
}

void RoomServer::Receive(int connection, VlmNetworkMessage message)
{
    auto& guest = _guests.at(connection);
    if (IsTooLong(message))
        return Links.IgnoreAndClose(connection);
    if ((Incoming && !Incoming(guest.Id, message)) || !guest.Talks.TryConsume(CostOfTalk(message), Links.Now()))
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
            Chat.OnVLServerMessageReceived(connection, message);
        else if (guest.In)
            ReceiveInRoom(guest, message);
    }
}

void RoomServer::SeeOff(int connection)
{
    auto& guest = _guests.at(connection);
    Leave(guest);
    Chat.OnPlayerDisconnect(connection);
    SetId(guest, {});
    _guests.erase(connection);
}

void RoomServer::Pause()
{
    IsPaused = true;
    for (const auto& [connection, guest] : _guests)
        if (guest.In && guest.In->Now <= Listed)
            SendTo(guest, VlmKeyCodes::ServerIsPaused, "");
}

// Who he is

/// Gives the guest the id that he claims. He can't prove it, so an earlier connection with the same id is closed only if it turns
/// out to be dead.
void RoomServer::Identify(PlayerSession& guest, const QString& id)
{
    // Clients give a silent connection up after the same time.
    constexpr double patience = 10;
    if (id.isEmpty() || id != Records::WithoutPlayerSeparators(Records::WithoutRoomSeparators(id)) || Chat.ReservedIds.contains(id))
        return Links.Close(guest.Connection);
    const auto isRival = [&](const PlayerSession* other) { return other != &guest && other->Id == id; };
    if (guest.Id == id || (guest.In && std::ranges::any_of(guest.In->Guests, isRival)))
        return;
    if (const auto earlier = ConnectionOf(id))
        Links.CloseIfSilent(earlier, patience);
    SetId(guest, id);
}

void RoomServer::SetId(PlayerSession& guest, const QString& id)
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

void RoomServer::MergeProperties(PlayerSession& guest, const QString& pairs)
{
    auto merged = guest.Properties;
    merged.insert(Records::Read(Records::WithoutPlayerSeparators(pairs), '|', '*'));
    if (Records::Write(merged).size() <= longestProperties)
        guest.Properties = std::move(merged);
}

// Into a room

void RoomServer::FindRoom(PlayerSession& guest, const VlmNetworkMessage& request)
{
    if (guest.Id.isEmpty())
        return;
    // The guest isn't told that he has left his old room, as that would break off the new search.
    Leave(guest);
    const auto offer = [&](Room* room, int failure) { room ? Enter(guest, *room) : SendTo(guest, failure, "no room"); };
    if (IsPaused)
        SendTo(guest, VlmKeyCodes::ServerIsPaused, "");
    else if (request.keyCode == VlmKeyCodes::CreateRoom)
        offer(_lobby.Create(request.content), VlmKeyCodes::OnCreatedRoomFailed);
    else if (request.keyCode == VlmKeyCodes::JoinRoom)
        offer(_lobby.FindByName(request.content, guest), VlmKeyCodes::OnJoinedSpecificRoomFailed);
    else
        offer(_lobby.FindAny(request.content2, guest), VlmKeyCodes::OnJoinedRoomFailed);
}

void RoomServer::Enter(PlayerSession& guest, Room& room)
{
    const auto isCreator = room.Guests.empty();
    guest.In = &room;
    guest.IsAtTable = guest.HasSeenResult = false;
    room.Guests.push_back(&guest);
    if (isCreator) {
        room.Creator = guest.Connection;
        guest.Seat = room.Properties.value("SelfId").endsWith("_2") ? 2 : 1;
        return SendTo(guest, VlmKeyCodes::OnCreatedRoomSuccess, room.Name);
    }
    auto& creator = *room.Guests.front();
    guest.Seat = 3 - creator.Seat;
    _lobby.Turn(room, Full);
    SendTo(guest, VlmKeyCodes::OnJoinedRoomSuccess, room.Name);
    SendTo(creator, VlmKeyCodes::OnPlayerEnteredRoom, room.RecordOf(guest));
    // The creator's client starts the match as soon as it hears of the other player. If it doesn't, it is sent away.
    constexpr double longestWaitForStart = 5;
    Links.After(longestWaitForStart, room.AtThisStage([this, &creator] { Dismiss(creator); }));
}

void RoomServer::ReceiveInRoom(PlayerSession& guest, const VlmNetworkMessage& message)
{
    switch (message.keyCode) {
    case VlmKeyCodes::UpdateRoomProperties:
        return SetMarks(guest, message.content);
    case VlmKeyCodes::InRoomMessage:
        return Relay(guest, message.content);
    case VlmKeyCodes::CharbargServerSideMessage:
        return Move(guest, message.content);
    case VlmKeyCodes::MakeRoomOpen:
        return _lobby.Open(*guest.In, Records::IsTrue(message.content));
    case VlmKeyCodes::MakeRoomVisible:
        return _lobby.Show(*guest.In, Records::IsTrue(message.content));
    }
}

void RoomServer::Relay(PlayerSession& guest, const QString& content)
{
    auto& room = *guest.In;
    for (const auto* other : room.Guests)
        if (other != &guest)
            Send(other->Connection, {{content, "", guest.Id, "InRoom", VlmKeyCodes::InRoomMessage}});
    // 16 is the message with a player's badges, which his client sends as soon as he sits at the table.
    if (room.Now != Starting || !content.startsWith(u"16Æ"))
        return;
    guest.IsAtTable = true;
    if (std::ranges::all_of(room.Guests, &PlayerSession::IsAtTable))
        Deal(room);
}

// Out of a room

void RoomServer::Leave(PlayerSession& guest)
{
    if (!guest.In)
        return;
    auto& room = *guest.In;
    const auto record = room.RecordOf(guest);
    const auto lateSeat = room.Now == Playing ? room.Match->LateSeat() : 0;
    const auto isDecided = room.Now == Playing && room.Match->IsDecided();
    _lobby.End(room, guest);
    Links.SetPreferred(guest.Connection, false);
    guest.In = nullptr;
    std::erase(room.Guests, &guest);
    if (room.Guests.empty())
        _lobby.Remove(room);
    else if (isDecided)
        room.Match->TellResult();
    else if (auto& other = *room.Guests.front(); other.Seat == lateSeat)
        Dismiss(other);
    else
        SendTo(other, VlmKeyCodes::OnPlayerLeftRoom, record);
}

void RoomServer::Dismiss(PlayerSession& guest)
{
    Leave(guest);
    SendTo(guest, VlmKeyCodes::OnLeftRoom, "");
}

// Telling

void RoomServer::Push(Room& room, const Records::Properties& changes)
{
    room.NewsAt = Links.Now();
    room.Properties.insert(changes);
    const VlmNetworkMessage message{Records::Write(changes), room.Record(), "", "Global", VlmKeyCodes::OnRoomPropertiesUpdate};
    for (const auto* guest : room.Guests)
        Send(guest->Connection, {message});
}

void RoomServer::SendTo(const PlayerSession& guest, int keyCode, const QString& content)
{
    if (guest.In)
        guest.In->NewsAt = Links.Now();
    Send(guest.Connection, {{content, guest.In ? guest.In->Record() : "", "", "Global", keyCode}});
}

void RoomServer::Send(int connection, const std::vector<VlmNetworkMessage>& messages)
{
    std::vector<Framing::Message> passing;
    for (auto message : messages)
        if (!Outgoing || Outgoing(_guests.at(connection).Id, message))
            passing.emplace_back(std::move(message));
    Links.Send(connection, passing);
}

bool RoomServer::SendToCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message)
{
    if (!Outgoing)
        return Links.SendToCrowd(crowd, message);
    for (const auto connection : std::set(crowd->Members))
        Send(connection, {message});
    return true;
}

// By a player's id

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

} // namespace Local
