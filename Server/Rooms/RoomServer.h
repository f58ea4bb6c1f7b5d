#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/Chat/VelloranMirrorServer.h"
#include "Server/Rooms/Dealer.h"

#include <unordered_map>

namespace Local {

/// Pairs players in rooms, keeps their tables of Charbarg, and hosts the chat relay. A client is known by its connection,
/// whatever its messages claim. Its pauses go by `Links.Step` alone.
class RoomServer {
public:
    RoomServer();

    /// 0 if nobody has this id.
    int ConnectionOf(const QString& id) const;
    int CountRooms() const { return static_cast<int>(_rooms.size()); }
    /// Of the room that this player is in.
    Records::Properties RoomPropertiesOf(const QString& id) const;

    RealtimeServer Links;
    VelloranMirrorServer Chat;

    // For tests. More failures are in `Links`: `Close`, `Silence`, `SendBatch`, `PingDelay`.

    /// Every round is dealt from this deck.
    CharbargTable::CardIds FixedDeck;
    /// This seat opens, whatever the room says.
    int FixedOpener = 0;
    std::mt19937 Chance{std::random_device()()};
    /// Rooms are refused as during an update.
    bool IsPaused = false;
    /// Sees every message from, and to, the player with this id, and may change it. It is lost if the filter says false.
    std::function<bool(const QString&id, VlmNetworkMessage&)> Incoming, Outgoing;
    /// Changes properties of this player's room, as the table does.
    void PushToRoomOf(const QString& id, const Records::Properties& changes);

private:
    struct Room;
    struct Guest {
        int Connection = 0;
        QString Id;
        Records::Properties Properties;
        Room* In = nullptr;
        int Seat = 0;
        bool IsAtTable = false;
        bool HasSeenResult = false;
        Allowance Talks;
    };
    struct Room {
        QString Name;
        bool IsOpen = false;
        bool IsVisible = false;
        Records::Properties Properties;
        QStringList LobbyKeys;
        int Creator = 0;
        std::vector<Guest*> Guests;
        /// From the start mark until somebody leaves.
        std::shared_ptr<Dealer> Match;
        /// Once the match has started or somebody has left, nobody else comes in, and nobody is shown out.
        bool IsSpent = false;

        /// Nobody meets himself: an earlier connection of his may not be dead yet.
        bool HasSeatFor(const Guest& guest) const { return IsOpen && !IsSpent && Guests.size() < 2 && Guests[0]->Id != guest.Id; }
    };

    void Welcome(int connection);
    void SeeOff(int connection);
    void Receive(int connection, VlmNetworkMessage message);
    void ReceiveChat(Guest& guest, const VlmNetworkMessage& message);
    void ReceiveInRoom(Guest& guest, const VlmNetworkMessage& message);
    void ReceiveFromCreator(Room& room, const VlmNetworkMessage& message);

    void Identify(Guest& guest, const QString& id);
    void SetId(Guest& guest, const QString& id);
    static void MergeProperties(Guest& guest, const QString& pairs);

    void FindRoom(Guest& guest, const VlmNetworkMessage& request);
    void Create(Guest& guest, const QString& options);
    void JoinByName(Guest& guest, const QString& nameAndVariant);
    void JoinAny(Guest& guest, const QString& expectedPairs);
    void Enter(Guest& guest, Room& room);
    void List(Room& room);
    void Leave(Guest& guest);
    void Dismiss(Guest& guest);

    void SetMarks(Guest& guest, const QString& pairs);
    void Relay(Guest& guest, const QString& content);
    void PrepareMatch(Room& room);
    Dealer::Service ServiceOf(Room& room);
    static void Move(const Guest& guest, const QString& move);

    void Push(Room& room, const Records::Properties& changes);
    /// With the record of the guest's room, if there is one.
    void Tell(const Guest& guest, int keyCode, const QString& content);
    void Send(int connection, const std::vector<VlmNetworkMessage>& messages);
    bool TellCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message);
    static QString RecordOf(const Guest& guest);
    static QString RecordOf(const Room& room);

    std::map<int, Guest> _guests;
    std::unordered_map<QString, std::set<int>> _connectionsOf;
    std::map<QString, Room> _rooms;
    /// Those that whoever searches may enter.
    std::map<QString, Room*> _listed;
};

} // namespace Local
