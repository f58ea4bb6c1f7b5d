#include "Server/Chat/VelloranMirrorServer.h"

#include <algorithm>

namespace Local {

static const QString offlineStatus = "0";
static const QString onlineStatus = "2";
/// No client may make the relay keep more.
static constexpr qsizetype mostFollowed = 4096;
static constexpr qsizetype mostSubscriptions = 1024;

static VlmNetworkMessage StatusNotice(const QString& id, const QString& status)
{
    return {.content = status, .sender = id, .keyCode = VlmKeyCodes::StatusFromServer};
}

VelloranMirrorServer::VelloranMirrorServer(Sender send, std::function<void(int)> kick) : _send(std::move(send)), _kick(std::move(kick)) { }

void VelloranMirrorServer::OperateTheChatter(int connection)
{
    _chatterPeers[connection] = {connection};
}

void VelloranMirrorServer::OnPlayerDisconnect(int connection)
{
    if (const auto gone = _chatterPeers.extract(connection))
        TellIfGone(gone.mapped().playfabId);
}

void VelloranMirrorServer::OnVLServerMessageReceived(int connection, const VlmNetworkMessage& message)
{
    auto& chatter = _chatterPeers.at(connection);
    const auto isWhoHeSays = !chatter.playfabId.isEmpty() && chatter.playfabId == message.sender;
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        if (!isWhoHeSays)
            return;
        Broadcast(message);
        return OnRoomMessage(message);
    case VlmKeyCodes::Whisper:
        if (isWhoHeSays)
            ForwardPrivately(chatter, message);
        return;
    case VlmKeyCodes::RequestMiniGame:
        if (isWhoHeSays)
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

void VelloranMirrorServer::Broadcast(const VlmNetworkMessage& message) const
{
    for (const auto& [connection, chatter] : _chatterPeers)
        if (chatter.roomSubscriptions.contains(message.channel))
            _send(connection, message);
}

QStringList VelloranMirrorServer::PlayersIn(const QString& channel) const
{
    QStringList ids;
    for (const auto& [connection, chatter] : _chatterPeers)
        if (chatter.roomSubscriptions.contains(channel))
            ids << chatter.playfabId;
    return ids;
}

bool VelloranMirrorServer::Whisper(const VlmNetworkMessage& message) const
{
    const auto* recipient = FindNewest(message.channel);
    if (recipient)
        _send(recipient->Connection, message);
    return recipient != nullptr;
}

void VelloranMirrorServer::ForwardPrivately(const Chatter& from, VlmNetworkMessage message) const
{
    if (!Whisper(message) || !ReturnsOwnCopy)
        return;
    message.channel.prepend("x:");
    _send(from.Connection, message);
}

void VelloranMirrorServer::Register(Chatter& chatter, const QString& id)
{
    if (!MayRegister(id, chatter.Connection))
        return _kick(chatter.Connection);
    TellIfGone(std::exchange(chatter.playfabId, id));
    if (TellsPresence)
        TellStatus(id, onlineStatus);
}

void VelloranMirrorServer::Follow(Chatter& chatter, const QStringList& ids)
{
    for (const auto& id : ids.mid(0, mostFollowed)) {
        if (chatter.friendList.size() < mostFollowed)
            chatter.friendList.insert(id);
        if (TellsPresence)
            _send(chatter.Connection, StatusNotice(id, StatusOf(id)));
    }
}

void VelloranMirrorServer::Subscribe(Chatter& chatter, const QString& channel)
{
    if (chatter.roomSubscriptions.size() < mostSubscriptions)
        chatter.roomSubscriptions += channel;
    Deliver(chatter, VlmKeyCodes::SubscriptionDelivery);
    Broadcast({.content = chatter.playfabId, .channel = channel, .keyCode = VlmKeyCodes::AnotherUserSubscribedToChannel});
}

void VelloranMirrorServer::Unsubscribe(Chatter& chatter, const QString& channel)
{
    chatter.roomSubscriptions.removeOne(channel);
    Deliver(chatter, VlmKeyCodes::UnSubscriptionDelivery);
    Broadcast({.content = chatter.playfabId, .channel = channel, .keyCode = VlmKeyCodes::AnotherUserUnSubscribedToChannel});
}

void VelloranMirrorServer::Deliver(const Chatter& chatter, int keyCode) const
{
    const auto& channels = chatter.roomSubscriptions;
    _send(chatter.Connection, {.content = channels.isEmpty() ? "" : channels.join(u'ô'), .keyCode = keyCode});
}

void VelloranMirrorServer::TellStatus(const QString& id, const QString& status) const
{
    if (id.isEmpty())
        return;
    for (const auto& [connection, chatter] : _chatterPeers)
        if (chatter.friendList.contains(id))
            _send(connection, StatusNotice(id, status));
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
    const auto found
        = std::find_if(_chatterPeers.rbegin(), _chatterPeers.rend(), [&](const auto& entry) { return entry.second.playfabId == id; });
    return id.isEmpty() || found == _chatterPeers.rend() ? nullptr : &found->second;
}

} // namespace Local
