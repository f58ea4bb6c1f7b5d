/*
 * Relays chat messages between connections and tracks who is online. A connection has a Chatter
 * entry from OperateTheChatter until OnPlayerDisconnect, and OnVLServerMessageReceived dispatches
 * its messages by key code. The indexes _players, _followers and _channels map ids or channel
 * names to groups of connections. They must stay in step with the Chatter entries, because lookups
 * go from an index back to _chatterPeers with at(), which throws for a missing connection.
 * Messages that may not have arrived wait in _undelivered and are sent again when their player
 * registers on another connection.
 */
#include "Server/Chat/VelloranMirrorServer.h"

namespace Local {

static const QString offlineStatus = "0";
static const QString onlineStatus = "2";
/// Limits for the data that this server stores: `mostFollowed` and `mostSubscriptions` for each client, and `mostUndelivered` for all
/// clients together.
static constexpr qsizetype mostFollowed = 1024;
static constexpr qsizetype mostSubscriptions = 256;
static constexpr std::size_t mostUndelivered = 1000;

static VlmNetworkMessage StatusNotice(const QString& id, const QString& status)
{
    return {.content = status, .sender = id, .keyCode = VlmKeyCodes::StatusFromServer};
}

/// Returns whether the message is used to arrange a match: an invitation, an answer, or the number of the room. These messages must not be
/// delivered late, because they could lead the player to a table where nobody is waiting.
static bool IsAboutInvitation(const VlmNetworkMessage& message)
{
    static constexpr const char* words[]
        = {"GameInvitation", "AcceptedYourGameRequest", "DeclinedYourGameRequest", "ICreatedFriendGameRoom"};
    // Takes the second field from the end: "x|GameInvitation|y" gives "GameInvitation". Text
    // without a "|" gives an empty command, which matches none of the words.
    const auto command = message.content.section('|', -2, -2);
    return std::ranges::any_of(words, [&](const char* word) { return command.startsWith(word); });
}

// Must run before any other call for this connection, since the other methods expect its entry to
// exist.
void VelloranMirrorServer::OperateTheChatter(int connection)
{
    _chatterPeers[connection] = {connection};
}

void VelloranMirrorServer::OnPlayerDisconnect(int connection)
{
    // Extracting takes the entry out of the map but keeps its data for the cleanup below. The
    // connection must still be registered here, as the result is used without a check.
    const auto gone = _chatterPeers.extract(connection).mapped();
    RemoveConnection(_players, gone.playfabId, connection);
    for (const auto& id : gone.friendList)
        RemoveConnection(_followers, id, connection);
    for (const auto& channel : gone.roomSubscriptions)
        RemoveConnection(_channels, channel, connection);
    // Comes after the removal from _players. Otherwise the lookup would still find this
    // connection, whose entry is already gone.
    AnnounceIfOffline(gone.playfabId);
}

void VelloranMirrorServer::OnVLServerMessageReceived(int connection, const VlmNetworkMessage& message)
{
    auto& chatter = _chatterPeers.at(connection);
    // An empty id never counts as the client's own, so a client must register before it can send
    // to rooms or players.
    const auto isFromOwnId = !chatter.playfabId.isEmpty() && chatter.playfabId == message.sender;
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        if (isFromOwnId && Broadcast(message)) {
            // The sender is known to be in _players here, which KeepUntilDelivered requires.
            KeepUntilDelivered(message.sender, message);
            OnRoomMessage(message);
        }
        return;
    case VlmKeyCodes::Whisper:
        if (isFromOwnId)
            ForwardPrivately(chatter, message);
        return;
    case VlmKeyCodes::RequestMiniGame:
        if (isFromOwnId && chatter.roomSubscriptions.contains(message.channel))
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
        // Stored as well as announced, so that StatusOf can report it to players who start
        // following later.
        chatter.status = message.content;
        return AnnounceStatus(chatter.playfabId, chatter.status);
    case VlmKeyCodes::Subscription:
        return Subscribe(chatter, message.content);
    case VlmKeyCodes::UnSubscription:
        return Unsubscribe(chatter, message.content);
    }
}

void VelloranMirrorServer::AddConnection(Crowds& crowds, const QString& name, int connection)
{
    auto& crowd = crowds[name];
    if (!crowd)
        crowd = std::make_shared<Crowd>();
    crowd->Members.insert(connection);
}

void VelloranMirrorServer::RemoveConnection(Crowds& crowds, const QString& name, int connection)
{
    const auto found = crowds.find(name);
    // An empty group is erased at once. FindNewest relies on this, because it reads the last
    // member of any group it finds. Removing a connection that isn't in the group changes nothing,
    // so channels listed twice do no harm on disconnect.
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

// A player with several connections in the channel is listed once for each, and a connection
// without an id yet adds an empty string.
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

/// Forwards a private message and sends a copy back to its sender. The sender's client shows the message only when it receives this copy,
/// so the sender doesn't see messages that couldn't be forwarded.
void VelloranMirrorServer::ForwardPrivately(const Chatter& from, VlmNetworkMessage message)
{
    if (!Whisper(message))
        return;
    // The receiver's copy is stored before the channel changes. When A writes to B, B's copy has
    // the channel "B", and A's copy has "x:B".
    KeepUntilDelivered(message.channel, message);
    message.channel.prepend("x:");
    _service.SendReliably(from.Connection, {message});
    KeepUntilDelivered(message.sender, message);
}

// The player must be in _players, or at() throws. The first of the player's connections to answer
// a ping removes the message. Later calls of the same action find nothing to erase, so the ping,
// the time limit and the size limit can't conflict.
void VelloranMirrorServer::KeepUntilDelivered(const QString& player, const VlmNetworkMessage& message)
{
    constexpr double longestInvitation = 60;
    const auto number = ++_lastUndelivered;
    _undelivered[number] = {player, message};
    const auto forget = [this, number] { _undelivered.erase(number); };
    for (const auto connection : _players.at(player)->Members)
        _service.WhenReachable(connection, forget);
    if (IsAboutInvitation(message))
        _service.After(longestInvitation, forget);
    // Numbers only grow, so the first entry is the oldest. The 1001st message pushes it out,
    // whoever it was for.
    if (_undelivered.size() > mostUndelivered)
        _undelivered.erase(_undelivered.begin());
}

/// Resends messages that may not have reached this player. The player's previous connection may have broken without being noticed.
void VelloranMirrorServer::ResendUndelivered(const Chatter& chatter)
{
    std::vector<VlmNetworkMessage> undelivered;
    for (const auto& [number, kept] : _undelivered) {
        const auto& [player, message] = kept;
        if (player != chatter.playfabId)
            continue;
        undelivered.push_back(message);
        // The message stays stored until this connection answers, so it survives another break.
        // The action must run later and not inside this call, because it erases the entry that the
        // loop stands on.
        _service.WhenReachable(chatter.Connection, [this, number] { _undelivered.erase(number); });
    }
    _service.SendReliably(chatter.Connection, undelivered);
}

void VelloranMirrorServer::Register(Chatter& chatter, const QString& id)
{
    if (ReservedIds.contains(id))
        return _service.Kick(chatter.Connection);
    // Repeating the same id has no effect, so it neither announces the player again nor resends
    // messages.
    if (chatter.playfabId == id)
        return;
    RemoveConnection(_players, chatter.playfabId, chatter.Connection);
    AddConnection(_players, id, chatter.Connection);
    // The new id must be in place before ResendUndelivered, which selects messages by it. On a
    // first registration the old id is empty, and AnnounceStatus ignores that.
    const auto oldId = std::exchange(chatter.playfabId, id);
    AnnounceIfOffline(oldId);
    if (TellsPresence)
        AnnounceStatus(id, onlineStatus);
    ResendUndelivered(chatter);
}

void VelloranMirrorServer::Follow(Chatter& chatter, const QStringList& ids)
{
    std::vector<VlmNetworkMessage> notices;
    // This limits the work for one message, while the check on friendList limits what is stored
    // over several. Once the list is full, further ids still get a status notice now but no later
    // updates.
    for (const auto& id : ids.mid(0, mostFollowed)) {
        if (id.size() > longestId)
            continue;
        if (chatter.friendList.size() < mostFollowed) {
            chatter.friendList.insert(id);
            AddConnection(_followers, id, chatter.Connection);
        }
        if (TellsPresence)
            notices.push_back(StatusNotice(id, StatusOf(id)));
    }
    _service.SendReliably(chatter.Connection, notices);
}

void VelloranMirrorServer::Subscribe(Chatter& chatter, const QString& channel)
{
    if (chatter.roomSubscriptions.size() < mostSubscriptions) {
        chatter.roomSubscriptions += channel;
        AddConnection(_channels, channel, chatter.Connection);
    }
    // Sent even if the limit prevented the subscription, so the client learns which channels it
    // really has.
    SendSubscriptions(chatter, VlmKeyCodes::SubscriptionDelivery);
    Broadcast({.content = chatter.playfabId, .channel = channel, .keyCode = VlmKeyCodes::AnotherUserSubscribedToChannel});
}

void VelloranMirrorServer::Unsubscribe(Chatter& chatter, const QString& channel)
{
    chatter.roomSubscriptions.removeOne(channel);
    // After two subscriptions to a channel, the first removal leaves one listing and the
    // connection stays in the group. Only the second takes it out.
    if (!chatter.roomSubscriptions.contains(channel))
        RemoveConnection(_channels, channel, chatter.Connection);
    SendSubscriptions(chatter, VlmKeyCodes::UnSubscriptionDelivery);
    // By now the client has left the group, so it doesn't get this notice unless the channel is
    // still listed.
    Broadcast({.content = chatter.playfabId, .channel = channel, .keyCode = VlmKeyCodes::AnotherUserUnSubscribedToChannel});
}

void VelloranMirrorServer::SendSubscriptions(const Chatter& chatter, int keyCode) const
{
    const auto& channels = chatter.roomSubscriptions;
    // Joining an empty list would give a null QString, which Qt distinguishes from an empty one.
    _service.SendReliably(chatter.Connection, {{.content = channels.isEmpty() ? "" : channels.join(u'ô'), .keyCode = keyCode}});
}

void VelloranMirrorServer::AnnounceStatus(const QString& id, const QString& status) const
{
    if (!id.isEmpty())
        SendTo(_followers, id, StatusNotice(id, status));
}

QString VelloranMirrorServer::StatusOf(const QString& id) const
{
    const auto* chatter = FindNewest(id);
    if (!chatter)
        return offlineStatus;
    // A connected player who hasn't sent a status counts as online.
    return chatter->status.isEmpty() ? onlineStatus : chatter->status;
}

void VelloranMirrorServer::AnnounceIfOffline(const QString& id) const
{
    // If the player has another connection, friends are told nothing.
    if (TellsPresence && !FindNewest(id))
        AnnounceStatus(id, offlineStatus);
}

const VelloranMirrorServer::Chatter* VelloranMirrorServer::FindNewest(const QString& id) const
{
    const auto found = _players.find(id);
    // Takes the highest connection number as the newest. An empty id belongs to nobody, even if
    // _players has an entry for it.
    return id.isEmpty() || found == _players.end() ? nullptr : &_chatterPeers.at(*found->second->Members.rbegin());
}

} // namespace Local
