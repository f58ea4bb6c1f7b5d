#include "Server/Chat/VelloranMirrorServer.h"

namespace Local {

static const QString offlineStatus = "0";
static const QString onlineStatus = "2";
/// No client may make the relay keep more.
static constexpr qsizetype mostFollowed = 1024;
static constexpr qsizetype mostSubscriptions = 256;
static constexpr std::size_t mostUnheard = 1000;

static VlmNetworkMessage StatusNotice(const QString& id, const QString& status)
{
    return {.content = status, .sender = id, .keyCode = VlmKeyCodes::StatusFromServer};
}

/// Whether the message is an invitation to a game, or an answer to one. If it were delivered late, it would lead a player to a
/// table where nobody waits.
static bool IsAboutInvitation(const VlmNetworkMessage& message)
{
    static constexpr const char* words[]
        = {"GameInvitation", "AcceptedYourGameRequest", "DeclinedYourGameRequest", "ICreatedFriendGameRoom"};
    const auto command = message.content.section('|', -2, -2);
    return std::ranges::any_of(words, [&](const char* word) { return command.startsWith(word); });
}

void VelloranMirrorServer::OperateTheChatter(int connection)
{
    _chatterPeers[connection] = {connection};
}

void VelloranMirrorServer::OnPlayerDisconnect(int connection)
{
    const auto gone = _chatterPeers.extract(connection).mapped();
    Remove(_players, gone.playfabId, connection);
    for (const auto& id : gone.friendList)
        Remove(_followers, id, connection);
    for (const auto& channel : gone.roomSubscriptions)
        Remove(_channels, channel, connection);
    TellIfGone(gone.playfabId);
}

void VelloranMirrorServer::OnVLServerMessageReceived(int connection, const VlmNetworkMessage& message)
{
    auto& chatter = _chatterPeers.at(connection);
    const auto isWhoHeSays = !chatter.playfabId.isEmpty() && chatter.playfabId == message.sender;
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        if (isWhoHeSays && Broadcast(message)) {
            KeepUntilHeard(message.sender, message);
            OnRoomMessage(message);
        }
        return;
    case VlmKeyCodes::Whisper:
        if (isWhoHeSays)
            ForwardPrivately(chatter, message);
        return;
    case VlmKeyCodes::RequestMiniGame:
        if (isWhoHeSays && chatter.roomSubscriptions.contains(message.channel))
            OnMiniGameRequest(message);
        return;
    case VlmKeyCodes::StorePlayfabId:
        return Register(chatter, message.content);
    case VlmKeyCodes::FriendList:
        return Follow(chatter, message.content.split(','));
    case VlmKeyCodes::TeamMembers:
        if (TellsPresence)
            Follow(chatter, message.content.split('_'));
        return;
    case VlmKeyCodes::StatusToServer:
        chatter.status = message.content;
        return TellStatus(chatter.playfabId, chatter.status);
    case VlmKeyCodes::Subscription:
        return Subscribe(chatter, message.content);
    case VlmKeyCodes::UnSubscription:
        return Unsubscribe(chatter, message.content);
    }
}

void VelloranMirrorServer::Add(Crowds& crowds, const QString& name, int connection)
{
    auto& crowd = crowds[name];
    if (!crowd)
        crowd = std::make_shared<Crowd>();
    crowd->Members.insert(connection);
}

void VelloranMirrorServer::Remove(Crowds& crowds, const QString& name, int connection)
{
    const auto found = crowds.find(name);
    if (found != crowds.end() && found->second->Members.erase(connection) > 0 && found->second->Members.empty())
        crowds.erase(found);
}

bool VelloranMirrorServer::SendTo(const Crowds& crowds, const QString& name, const VlmNetworkMessage& message) const
{
    const auto found = crowds.find(name);
    return found != crowds.end() && _service.SendTo(found->second, message);
}

bool VelloranMirrorServer::Broadcast(const VlmNetworkMessage& message) const
{
    return SendTo(_channels, message.channel, message);
}

QStringList VelloranMirrorServer::PlayersIn(const QString& channel) const
{
    QStringList ids;
    if (const auto found = _channels.find(channel); found != _channels.end())
        for (const auto connection : found->second->Members)
            ids << _chatterPeers.at(connection).playfabId;
    return ids;
}

bool VelloranMirrorServer::Whisper(const VlmNetworkMessage& message) const
{
    return !message.channel.isEmpty() && SendTo(_players, message.channel, message);
}

/// What was delivered comes back to its sender, whose client shows only that copy.
void VelloranMirrorServer::ForwardPrivately(const Chatter& from, VlmNetworkMessage message)
{
    if (!Whisper(message))
        return;
    KeepUntilHeard(message.channel, message);
    message.channel.prepend("x:");
    _service.Answer(from.Connection, {message});
    KeepUntilHeard(message.sender, message);
}

void VelloranMirrorServer::KeepUntilHeard(const QString& player, const VlmNetworkMessage& message)
{
    constexpr double longestInvitation = 60;
    _unheard[++_lastPrivate] = {player, message};
    const auto forget = [this, number = _lastPrivate] { _unheard.erase(number); };
    for (const auto connection : _players.at(player)->Members)
        _service.PingThen(connection, forget);
    if (IsAboutInvitation(message))
        _service.After(longestInvitation, forget);
    if (_unheard.size() > mostUnheard)
        _unheard.erase(_unheard.begin());
}

/// Sends the private messages again that the player's last connection hasn't delivered. It was dead by then, though nobody knew.
void VelloranMirrorServer::BringUnheard(const Chatter& chatter)
{
    std::vector<VlmNetworkMessage> unheard;
    for (const auto& [number, kept] : _unheard)
        if (const auto& [player, message] = kept; player == chatter.playfabId) {
            unheard.push_back(message);
            _service.PingThen(chatter.Connection, [this, number] { _unheard.erase(number); });
        }
    _service.Answer(chatter.Connection, unheard);
}

void VelloranMirrorServer::Register(Chatter& chatter, const QString& id)
{
    if (ReservedIds.contains(id))
        return _service.Kick(chatter.Connection);
    if (chatter.playfabId == id)
        return;
    Remove(_players, chatter.playfabId, chatter.Connection);
    Add(_players, id, chatter.Connection);
    TellIfGone(std::exchange(chatter.playfabId, id));
    if (TellsPresence)
        TellStatus(id, onlineStatus);
    BringUnheard(chatter);
}

void VelloranMirrorServer::Follow(Chatter& chatter, const QStringList& ids)
{
    std::vector<VlmNetworkMessage> notices;
    for (const auto& id : ids.mid(0, mostFollowed)) {
        if (id.size() > longestId)
            continue;
        if (chatter.friendList.size() < mostFollowed) {
            chatter.friendList.insert(id);
            Add(_followers, id, chatter.Connection);
        }
        if (TellsPresence)
            notices.push_back(StatusNotice(id, StatusOf(id)));
    }
    _service.Answer(chatter.Connection, notices);
}

void VelloranMirrorServer::Subscribe(Chatter& chatter, const QString& channel)
{
    if (chatter.roomSubscriptions.size() < mostSubscriptions) {
        chatter.roomSubscriptions += channel;
        Add(_channels, channel, chatter.Connection);
    }
    Deliver(chatter, VlmKeyCodes::SubscriptionDelivery);
    Broadcast({.content = chatter.playfabId, .channel = channel, .keyCode = VlmKeyCodes::AnotherUserSubscribedToChannel});
}

void VelloranMirrorServer::Unsubscribe(Chatter& chatter, const QString& channel)
{
    chatter.roomSubscriptions.removeOne(channel);
    if (!chatter.roomSubscriptions.contains(channel))
        Remove(_channels, channel, chatter.Connection);
    Deliver(chatter, VlmKeyCodes::UnSubscriptionDelivery);
    Broadcast({.content = chatter.playfabId, .channel = channel, .keyCode = VlmKeyCodes::AnotherUserUnSubscribedToChannel});
}

void VelloranMirrorServer::Deliver(const Chatter& chatter, int keyCode) const
{
    const auto& channels = chatter.roomSubscriptions;
    _service.Answer(chatter.Connection, {{.content = channels.isEmpty() ? "" : channels.join(u'ô'), .keyCode = keyCode}});
}

void VelloranMirrorServer::TellStatus(const QString& id, const QString& status) const
{
    if (!id.isEmpty())
        SendTo(_followers, id, StatusNotice(id, status));
}

QString VelloranMirrorServer::StatusOf(const QString& id) const
{
    const auto* present = FindNewest(id);
    return !present ? offlineStatus : present->status.isEmpty() ? onlineStatus : present->status;
}

void VelloranMirrorServer::TellIfGone(const QString& id) const
{
    if (TellsPresence && !FindNewest(id))
        TellStatus(id, offlineStatus);
}

const VelloranMirrorServer::Chatter* VelloranMirrorServer::FindNewest(const QString& id) const
{
    const auto found = _players.find(id);
    return id.isEmpty() || found == _players.end() ? nullptr : &_chatterPeers.at(*found->second->Members.rbegin());
}

} // namespace Local
