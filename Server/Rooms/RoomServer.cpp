#include "Server/Rooms/RoomServer.h"

#include <algorithm>

namespace Local {

using enum Room::Stage;

// The maximum length of the text in a client's message, far above what clients need. Only lists of friends and group members can be
// longer.

static constexpr qsizetype longestText = 4096;
/// The maximum length of one player's properties. It is lower than `longestText`, because every update of a room sends the properties of
/// both players to both of them.
static constexpr qsizetype longestProperties = 512;

static bool IsTooLong(const VlmNetworkMessage& message)
{
    const auto isListOfPlayers = message.keyCode == VlmKeyCodes::FriendList || message.keyCode == VlmKeyCodes::TeamMembers;
    return (message.content.size() > longestText && !isListOfPlayers) || message.content2.size() > longestText
        || message.sender.size() > longestId || message.channel.size() > longestId;
}

/// Returns how much of the player's `MessageLimit` a message uses. Public chat messages use a lot, so that one player can't crowd out the
/// others: on average, a player can send at most five in three seconds. Requests use less, because a client sends several at once when it
/// connects.
static double CostOfTalk(const VlmNetworkMessage& message)
{
    constexpr double costOfPublicLine = 30, costOfRequest = 10, charactersPerUnit = 25;
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        return costOfPublicLine;
    case VlmKeyCodes::InRoomMessage:
    case VlmKeyCodes::Whisper:
        // A long message costs more, because moves and status updates have to wait behind it if the receiver's connection is slow.
        return costOfRequest + static_cast<double>(message.content.size()) / charactersPerUnit;
    case VlmKeyCodes::UniqueId:
    case VlmKeyCodes::FriendList:
    case VlmKeyCodes::TeamMembers:
    case VlmKeyCodes::Subscription:
    case VlmKeyCodes::UnSubscription:
    case VlmKeyCodes::RequestMiniGame:
        return costOfRequest;
    default:
        return 0;
    }
}

RoomServer::RoomServer() :
    Chat({
        .SendTo = [this](const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message) { return SendToCrowd(crowd, message); },
        .SendReliably = [this](int connection, const std::vector<VlmNetworkMessage>& messages) { Send(connection, messages); },
        .WhenReachable = [this](int connection, std::function<void()> action) { Links.PingThen(connection, std::move(action)); },
        .After = [this](double seconds, std::function<void()> action) { Links.After(seconds, std::move(action)); },
        .Kick = [this](int connection) { Links.Close(connection); },
    })
{
    Links.OnConnected = [this](int connection) { OnConnected(connection); };
    Links.OnMessage = [this](int connection, const VlmNetworkMessage& message) { Receive(connection, message); };
    Links.OnDisconnected = [this](int connection) { OnDisconnected(connection); };
}

// Connections and messages

void RoomServer::OnConnected(int connection)
{
    Chat.OperateTheChatter(connection);
    auto& player = _players[connection];
    player = {connection, Links.Now()};
    SendTo(player, VlmKeyCodes::OnConnectedToServer, QString::number(connection));
}

void RoomServer::Receive(int connection, VlmNetworkMessage message)
{
    auto& player = _players.at(connection);
    if (IsTooLong(message))
        return Links.IgnoreAndClose(connection);
    const auto isLost = Incoming && !Incoming(player.Id, message);
    if (isLost)
        return;
    const auto isWithinLimit = player.MessageLimit.TryConsume(CostOfTalk(message), Links.Now());
    if (!isWithinLimit)
        return;
    switch (message.keyCode) {
    case VlmKeyCodes::UniqueId:
        return ClaimId(player, message.sender);
    case VlmKeyCodes::UpdatePlayerProperties:
        return MergeProperties(player, message.content);
    case VlmKeyCodes::CreateRoom:
    case VlmKeyCodes::JoinRoom:
    case VlmKeyCodes::JoinRandomRoom:
        return FindOrCreateRoom(player, message);
    case VlmKeyCodes::LeaveRoom:
        return LeaveRoomAndNotify(player);
    default:
        const auto isForChat = message.keyCode >= VlmKeyCodes::Global && message.keyCode <= VlmKeyCodes::RequestMiniGame;
        if (isForChat)
            Chat.OnVLServerMessageReceived(connection, message);
        else if (player.CurrentRoom)
            ReceiveInRoom(player, message);
    }
}

void RoomServer::OnDisconnected(int connection)
{
    auto& player = _players.at(connection);
    LeaveRoom(player);
    Chat.OnPlayerDisconnect(connection);
    SetId(player, {});
    _players.erase(connection);
}

void RoomServer::Pause()
{
    IsPaused = true;
    for (const auto& [connection, player] : _players)
        if (player.CurrentRoom && player.CurrentRoom->CurrentStage <= Listed)
            SendTo(player, VlmKeyCodes::ServerIsPaused, "");
}

// Ids and properties of players

/// Gives the player the id that their client claims. The client can't prove it, so an earlier connection with the same id is closed only
/// if it turns out to be dead.
void RoomServer::ClaimId(PlayerSession& player, const QString& id)
{
    // The number of seconds after which a silent connection counts as dead. Clients use the same limit.
    constexpr double patience = 10;
    const auto hasSeparators = id != Records::WithoutPlayerSeparators(Records::WithoutRoomSeparators(id));
    if (id.isEmpty() || hasSeparators || Chat.ReservedIds.contains(id))
        return Links.Close(player.Connection);
    const auto hasThisId = [&](const PlayerSession* occupant) { return occupant->Id == id; };
    const auto isTakenInRoom = player.CurrentRoom && std::ranges::any_of(player.CurrentRoom->Players, hasThisId);
    if (player.Id == id || isTakenInRoom)
        return;
    if (const auto earlier = ConnectionOf(id))
        Links.CloseIfSilent(earlier, patience);
    SetId(player, id);
}

void RoomServer::SetId(PlayerSession& player, const QString& id)
{
    if (const auto before = _connectionsOf.find(player.Id); before != _connectionsOf.end()) {
        before->second.erase(player.Connection);
        if (before->second.empty())
            _connectionsOf.erase(before);
    }
    player.Id = id;
    if (!id.isEmpty())
        _connectionsOf[id].insert(player.Connection);
}

void RoomServer::MergeProperties(PlayerSession& player, const QString& pairs)
{
    auto merged = player.Properties;
    merged.insert(Records::Read(Records::WithoutPlayerSeparators(pairs), '|', '*'));
    if (Records::Write(merged).size() <= longestProperties)
        player.Properties = std::move(merged);
}

// Entering a room

void RoomServer::FindOrCreateRoom(PlayerSession& player, const VlmNetworkMessage& request)
{
    if (player.Id.isEmpty())
        return;
    // Leave the old room without notifying the player, because the notification could interrupt the client's new search.
    LeaveRoom(player);
    const auto enterOrRefuse = [&](Room* room, int refusal) { room ? EnterRoom(player, *room) : SendTo(player, refusal, "no room"); };
    if (IsPaused)
        SendTo(player, VlmKeyCodes::ServerIsPaused, "");
    else if (request.keyCode == VlmKeyCodes::CreateRoom)
        enterOrRefuse(_lobby.Create(request.content), VlmKeyCodes::OnCreatedRoomFailed);
    else if (request.keyCode == VlmKeyCodes::JoinRoom)
        enterOrRefuse(_lobby.FindByName(request.content, player), VlmKeyCodes::OnJoinedSpecificRoomFailed);
    else
        enterOrRefuse(_lobby.FindAny(request.content2, player), VlmKeyCodes::OnJoinedRoomFailed);
}

void RoomServer::EnterRoom(PlayerSession& player, Room& room)
{
    const auto isCreator = room.Players.empty();
    player.CurrentRoom = &room;
    player.IsAtTable = false;
    player.HasSeenResult = false;
    room.Players.push_back(&player);
    if (isCreator) {
        room.Creator = player.Connection;
        player.Seat = room.Properties.value("SelfId").endsWith("_2") ? 2 : 1;
        return SendTo(player, VlmKeyCodes::OnCreatedRoomSuccess, room.Name);
    }
    auto& creator = *room.Players.front();
    player.Seat = OtherSeat(creator.Seat);
    _lobby.SetStage(room, Full);
    SendTo(player, VlmKeyCodes::OnJoinedRoomSuccess, room.Name);
    SendTo(creator, VlmKeyCodes::OnPlayerEnteredRoom, room.RecordOf(player));
    // The creator's client starts the match as soon as it is notified of the second player. If it doesn't, the creator is removed from the
    // room.
    constexpr double longestWaitForStart = 5;
    Links.After(longestWaitForStart, room.IfStageIsUnchanged([this, &creator] { LeaveRoomAndNotify(creator); }));
}

void RoomServer::ReceiveInRoom(PlayerSession& player, const VlmNetworkMessage& message)
{
    switch (message.keyCode) {
    case VlmKeyCodes::UpdateRoomProperties:
        return ApplyClientProperties(player, message.content);
    case VlmKeyCodes::InRoomMessage:
        ForwardToOpponent(player, message.content);
        // A message that begins with 16 contains the player's badges. The client sends it after the countdown to the match, so it also
        // means that the player is ready.
        if (player.CurrentRoom->CurrentStage == Starting && message.content.startsWith(u"16Æ"))
            SitDown(player);
        return;
    case VlmKeyCodes::CharbargServerSideMessage:
        return ApplyMove(player, message.content);
    case VlmKeyCodes::MakeRoomOpen:
        return _lobby.SetOpen(*player.CurrentRoom, Records::IsTrue(message.content));
    case VlmKeyCodes::MakeRoomVisible:
        return _lobby.SetVisible(*player.CurrentRoom, Records::IsTrue(message.content));
    }
}

void RoomServer::ForwardToOpponent(const PlayerSession& player, const QString& content)
{
    for (const auto* other : player.CurrentRoom->Players)
        if (other != &player)
            Send(other->Connection, {{content, "", player.Id, "InRoom", VlmKeyCodes::InRoomMessage}});
}

// Leaving a room

void RoomServer::LeaveRoom(PlayerSession& player)
{
    if (!player.CurrentRoom)
        return;
    auto& room = *player.CurrentRoom;
    const auto record = room.RecordOf(player);
    const auto isPlaying = room.CurrentStage == Playing;
    const auto lateSeat = isPlaying ? room.Match->LateSeat() : 0;
    const auto isDecided = isPlaying && room.Match->IsDecided();
    _lobby.EndRoom(room, player);
    Links.SetPreferred(player.Connection, false);
    player.CurrentRoom = nullptr;
    std::erase(room.Players, &player);
    if (room.Players.empty())
        return _lobby.Remove(room);
    auto& opponent = *room.Players.front();
    if (isDecided)
        room.Match->PublishResult();
    else if (opponent.Seat == lateSeat)
        LeaveRoomAndNotify(opponent);
    else
        SendTo(opponent, VlmKeyCodes::OnPlayerLeftRoom, record);
}

void RoomServer::LeaveRoomAndNotify(PlayerSession& player)
{
    LeaveRoom(player);
    SendTo(player, VlmKeyCodes::OnLeftRoom, "");
}

// Sending messages

void RoomServer::UpdateProperties(Room& room, const Records::Properties& changes)
{
    room.LastMessageAt = Links.Now();
    room.Properties.insert(changes);
    const VlmNetworkMessage message{Records::Write(changes), room.Record(), "", "Global", VlmKeyCodes::OnRoomPropertiesUpdate};
    for (const auto* player : room.Players)
        Send(player->Connection, {message});
}

void RoomServer::SendTo(const PlayerSession& player, int keyCode, const QString& content)
{
    if (player.CurrentRoom)
        player.CurrentRoom->LastMessageAt = Links.Now();
    Send(player.Connection, {{content, player.CurrentRoom ? player.CurrentRoom->Record() : "", "", "Global", keyCode}});
}

void RoomServer::Send(int connection, const std::vector<VlmNetworkMessage>& messages)
{
    std::vector<Framing::Message> passing;
    for (auto message : messages) {
        const auto isLost = Outgoing && !Outgoing(_players.at(connection).Id, message);
        if (!isLost)
            passing.emplace_back(std::move(message));
    }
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

// Finding players and rooms by a player's id

int RoomServer::ConnectionOf(const QString& id) const
{
    const auto found = _connectionsOf.find(id);
    return found == _connectionsOf.end() ? 0 : *found->second.rbegin();
}

Room* RoomServer::RoomOf(const QString& id) const
{
    const auto connection = ConnectionOf(id);
    return connection ? _players.at(connection).CurrentRoom : nullptr;
}

Records::Properties RoomServer::RoomPropertiesOf(const QString& id) const
{
    const auto* room = RoomOf(id);
    return room ? room->Properties : Records::Properties();
}

void RoomServer::UpdateRoomPropertiesOf(const QString& id, const Records::Properties& changes)
{
    if (auto* room = RoomOf(id))
        UpdateProperties(*room, changes);
}

} // namespace Local
