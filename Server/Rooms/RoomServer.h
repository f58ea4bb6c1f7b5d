#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/Chat/VelloranMirrorServer.h"
#include "Server/Rooms/Lobby.h"

#include <unordered_map>

namespace Local {

/// Pairs players in rooms, runs their matches of Charbarg, and hosts the chat relay. The sender of a message is identified by the
/// connection. Chat messages that name another sender are ignored. Time only advances when `Links.Step` is called.
class RoomServer {
public:
    RoomServer();

    /// Returns the player's newest connection, or 0 if there is none.
    int ConnectionOf(const QString& id) const;
    int CountRooms() const { return _lobby.CountRooms(); }
    bool IsDeserted() const { return _lobby.IsDeserted(); }
    Records::Properties RoomPropertiesOf(const QString& id) const;

    /// Refuses all further requests for rooms, because the server is about to be updated, and notifies the players who are waiting for an
    /// opponent. Running matches continue.
    void Pause();
    /// If true, the server rejects all requests for rooms. Set by `Pause`.
    bool IsPaused = false;

    RealtimeServer Links;
    VelloranMirrorServer Chat;

    // For tests. To simulate network faults, use `Close`, `Silence`, `SendBatch` and `PingDelay` of `Links`.

    /// If set, every round is dealt from this deck.
    CharbargTable::CardIds FixedDeck;
    /// If not 0, this seat has the first turn of every match, whatever the room's properties say.
    int FixedOpener = 0;
    std::mt19937 Chance{std::random_device()()};
    /// Sets `Lobby::Probation`. Until a player has been connected for this many seconds, other players are paired first.
    void SetProbation(double seconds) { _lobby.Probation = seconds; }
    /// Filters for messages from players (`Incoming`) and to players (`Outgoing`). `id` is the player's id. A filter can change the
    /// message, or drop it by returning false.
    std::function<bool(const QString& id, VlmNetworkMessage&)> Incoming, Outgoing;
    /// Changes properties of this player's room, and notifies the players in it.
    void UpdateRoomPropertiesOf(const QString& id, const Records::Properties& changes);

private:
    void OnConnected(int connection);
    void Receive(int connection, VlmNetworkMessage message);
    void OnDisconnected(int connection);

    Room* RoomOf(const QString& id) const;
    void ClaimId(PlayerSession& player, const QString& id);
    void SetId(PlayerSession& player, const QString& id);
    static void MergeProperties(PlayerSession& player, const QString& pairs);

    void FindOrCreateRoom(PlayerSession& player, const VlmNetworkMessage& request);
    void EnterRoom(PlayerSession& player, Room& room);
    void ReceiveInRoom(PlayerSession& player, const VlmNetworkMessage& message);
    void ForwardToOpponent(const PlayerSession& player, const QString& content);

    void LeaveRoom(PlayerSession& player);
    void LeaveRoomAndNotify(PlayerSession& player);

    void UpdateProperties(Room& room, const Records::Properties& changes);
    /// Sends a message to the player. If they are in a room, the message includes the room's current data.
    void SendTo(const PlayerSession& player, int keyCode, const QString& content);
    void Send(int connection, const std::vector<VlmNetworkMessage>& messages);
    bool SendToCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message);

    // These prepare and run the matches. They are defined in Matches.cpp.
    void ApplyClientProperties(PlayerSession& player, const QString& pairs);
    void PrepareMatch(Room& room);
    Dealer::Service DealerServiceFor(Room& room);
    void SitDown(PlayerSession& player);
    static void ApplyMove(const PlayerSession& player, const QString& move);

    std::map<int, PlayerSession> _players;
    std::unordered_map<QString, std::set<int>> _connectionsOf;
    Lobby _lobby{Links};
};

} // namespace Local
