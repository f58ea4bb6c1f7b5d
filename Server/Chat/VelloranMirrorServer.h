#pragma once

#include "Platform/Realtime/RealtimeServer.h"

#include <QSet>
#include <QStringList>
#include <unordered_map>

namespace Local {

/// The maximum length of `sender` and `channel` in a client's message, and of the ids in its friend list. Real ids are far shorter.
inline constexpr qsizetype longestId = 128;

/// Returns whether the channel is a public chat room. Each of the studio's games has one. Tavrenholt is published as several applications,
/// each with its own room.
inline bool IsPublicRoom(const QString& channel)
{
    static const QStringList games{"Quennard", "Tavrenholt", "TavrenholtRidad", "TavrenholtCassino", "Brisquale", "Ostrelune"};
    return channel.startsWith("publicChatRoom_") && games.contains(channel.section('_', 1));
}

/// The chat relay. It forwards messages to chat rooms and to individual players, and informs players whether their friends and group
/// members are online. A player's status, friend list and room subscriptions are only stored while the player is connected.
class VelloranMirrorServer {
public:
    struct Service {
        /// Sends a message to a group of connections, or returns false if the message is dropped. Unlike with `SendReliably`, slow
        /// connections may miss it.
        std::function<bool(const std::shared_ptr<Crowd>&, const VlmNetworkMessage&)> SendTo;
        std::function<void(int connection, const std::vector<VlmNetworkMessage>&)> SendReliably;
        /// Runs the action as soon as the client has answered a ping.
        std::function<void(int connection, std::function<void()> action)> WhenReachable;
        std::function<void(double seconds, std::function<void()> action)> After;
        std::function<void(int connection)> Kick;
    };

    explicit VelloranMirrorServer(Service service) : _service(std::move(service)) { }

    void OperateTheChatter(int connection);
    void OnPlayerDisconnect(int connection);
    void OnVLServerMessageReceived(int connection, const VlmNetworkMessage& message);

    // `ChatBot` and `AutoModerator` also use these functions.

    /// Sends the message to everybody in its channel. Returns false if the channel is empty or the message is dropped.
    bool Broadcast(const VlmNetworkMessage& message) const;
    /// Sends the message to the player whose id is in `channel`. Returns false if the player isn't connected or the message is dropped.
    bool Whisper(const VlmNetworkMessage& message) const;
    QStringList PlayersIn(const QString& channel) const;

    /// If true, the server informs clients whether their friends and group members are online. If false, it only forwards the statuses
    /// that friends' clients send, for example when a friend starts a match.
    bool TellsPresence = true;
    /// Ids that clients may not use. The server can't verify who a client is, so it disconnects every client that claims one of these ids.
    QSet<QString> ReservedIds;
    /// Called when a player requests the chat bot in a room that they have joined. The message's `channel` is the room, and its `sender`
    /// is the player's unverified id.
    std::function<void(const VlmNetworkMessage&)> OnMiniGameRequest = [](const VlmNetworkMessage&) { };
    /// Called with each message from a player to a room, after it has been sent to the room.
    std::function<void(const VlmNetworkMessage&)> OnRoomMessage = [](const VlmNetworkMessage&) { };

private:
    struct Chatter {
        int Connection = 0;
        QString playfabId;
        QString status;
        /// Friends and group members. They are only added, never removed.
        QSet<QString> friendList;
        /// In the order of subscription. A channel that was subscribed to twice is listed twice.
        QStringList roomSubscriptions;
    };
    /// Groups of connections, keyed by player id or channel name.
    using Crowds = std::unordered_map<QString, std::shared_ptr<Crowd>>;

    void Register(Chatter& chatter, const QString& id);
    void Follow(Chatter& chatter, const QStringList& ids);
    void Subscribe(Chatter& chatter, const QString& channel);
    void Unsubscribe(Chatter& chatter, const QString& channel);
    static void AddConnection(Crowds& crowds, const QString& name, int connection);
    static void RemoveConnection(Crowds& crowds, const QString& name, int connection);
    bool SendTo(const Crowds& crowds, const QString& name, const VlmNetworkMessage& message) const;
    void SendSubscriptions(const Chatter& chatter, int keyCode) const;
    void ForwardPrivately(const Chatter& from, VlmNetworkMessage message);
    void KeepUntilDelivered(const QString& player, const VlmNetworkMessage& message);
    void ResendUndelivered(const Chatter& chatter);
    void AnnounceStatus(const QString& id, const QString& status) const;
    QString StatusOf(const QString& id) const;
    void AnnounceIfOffline(const QString& id) const;
    /// Returns the player's newest connection, or null. If two connections have the same id, the older one is usually dead.
    const Chatter* FindNewest(const QString& id) const;

    Service _service;
    std::map<int, Chatter> _chatterPeers;
    Crowds _players;
    Crowds _followers;
    Crowds _channels;
    /// Messages whose delivery isn't confirmed yet, oldest first, with their receivers' ids. They are resent when the receiver reconnects.
    /// A message to a room is only stored for its sender, who also receives it.
    std::map<int, std::pair<QString, VlmNetworkMessage>> _undelivered;
    int _lastUndelivered = 0;
};

} // namespace Local
