#pragma once

#include "Platform/Realtime/RealtimeServer.h"

#include <QSet>
#include <QStringList>
#include <unordered_map>

namespace Local {

/// Far more than any id needs.
inline constexpr qsizetype longestId = 128;

/// Each of the studio's games has one, and Tavrenholt one for each program.
inline bool IsPublicRoom(const QString& channel)
{
    static const QStringList games{"Quennard", "Tavrenholt", "TavrenholtRidad", "TavrenholtCassino", "Brisquale", "Ostrelune"};
    return channel.startsWith("publicChatRoom_") && games.contains(channel.section('_', 1));
}

/// The chat relay: rooms, private messages and presence. All that it knows of a player ends with the connection.
class VelloranMirrorServer {
public:
    struct Service {
        /// Sends to a crowd. Such a message may be lost, but one that is sent with `SendReliably` may not.
        std::function<bool(const std::shared_ptr<Crowd>&, const VlmNetworkMessage&)> SendTo;
        std::function<void(int connection, const std::vector<VlmNetworkMessage>&)> SendReliably;
        /// Acts once the player's client has shown that it still hears.
        std::function<void(int connection, std::function<void()> action)> WhenReachable;
        std::function<void(double seconds, std::function<void()> action)> After;
        std::function<void(int connection)> Kick;
    };

    explicit VelloranMirrorServer(Service service) : _service(std::move(service)) { }

    void OperateTheChatter(int connection);
    void OnPlayerDisconnect(int connection);
    void OnVLServerMessageReceived(int connection, const VlmNetworkMessage& message);

    // The chat bot and the doorman, who speak from inside the server, use these too.

    /// To everybody in the message's channel. Says whether anybody will hear it.
    bool Broadcast(const VlmNetworkMessage& message) const;
    /// To the player that the channel names. Says whether he is there.
    bool Whisper(const VlmNetworkMessage& message) const;
    QStringList PlayersIn(const QString& channel) const;

    /// Friends and members of the group hear who comes and goes, and who is there or away already.
    bool TellsPresence = true;
    /// Ids are claimed, not proven. Who claims one of these is cut off.
    QSet<QString> ReservedIds;
    /// Gets the requests for the chat bot, whose senders are who they say, and in the room.
    std::function<void(const VlmNetworkMessage&)> OnMiniGameRequest = [](const VlmNetworkMessage&) { };
    /// Hears what players have said in any room, after the room has.
    std::function<void(const VlmNetworkMessage&)> OnRoomMessage = [](const VlmNetworkMessage&) { };

private:
    struct Chatter {
        int Connection = 0;
        QString playfabId;
        QString status;
        /// Friends and members of the group. It only grows.
        QSet<QString> friendList;
        /// In their order; one that was asked for twice is there twice.
        QStringList roomSubscriptions;
    };
    /// Connections, by the player or channel that they belong to or listen to.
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
    /// The player's newest connection. If there are two with the same id, the older one is usually dead.
    const Chatter* FindNewest(const QString& id) const;

    Service _service;
    std::map<int, Chatter> _chatterPeers;
    Crowds _players;
    Crowds _followers;
    Crowds _channels;
    /// Private messages, and the copies for their senders, that nobody is known to have heard yet, in their order. Each stands with
    /// the player whom it is for.
    std::map<int, std::pair<QString, VlmNetworkMessage>> _undelivered;
    int _lastUndelivered = 0;
};

} // namespace Local
