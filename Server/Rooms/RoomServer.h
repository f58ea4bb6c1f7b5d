#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/Chat/VelloranMirrorServer.h"
#include "Server/Rooms/Lobby.h"

#include <unordered_map>

namespace Local {

/// Brings players together in rooms, keeps their tables of Charbarg, and hosts the chat relay. A client is known by its connection,
/// whatever its messages claim. Its pauses go by `Links.Step` alone.
class RoomServer {
public:
    RoomServer();

    /// 0 if nobody has this id.
    int ConnectionOf(const QString& id) const;
    int CountRooms() const { return _lobby.CountRooms(); }
    bool IsDeserted() const { return _lobby.IsDeserted(); }
    /// Of the room that this player is in.
    Records::Properties RoomPropertiesOf(const QString& id) const;

    /// For an update: refuses rooms from now on, and tells those who wait for an opponent. Matches go on.
    void Pause();
    /// Rooms are refused as during an update.
    bool IsPaused = false;

    RealtimeServer Links;
    VelloranMirrorServer Chat;

    // For tests. More failures are in `Links`: `Close`, `Silence`, `SendBatch`, `PingDelay`.

    /// Every round is dealt from this deck.
    CharbargTable::CardIds FixedDeck;
    /// This seat opens, whatever the room says.
    int FixedOpener = 0;
    std::mt19937 Chance{std::random_device()()};
    /// For so many seconds newcomers are paired last.
    void SetProbation(double seconds) { _lobby.Probation = seconds; }
    /// Sees every message from, and to, the player with this id, and may change it. It is lost if the filter says false.
    std::function<bool(const QString& id, VlmNetworkMessage&)> Incoming, Outgoing;
    /// Changes properties of this player's room, as the table does.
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
    /// If the player is in a room, the message carries the record of that room.
    void SendTo(const PlayerSession& player, int keyCode, const QString& content);
    void Send(int connection, const std::vector<VlmNetworkMessage>& messages);
    bool SendToCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message);

    // Matches.cpp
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
