#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/Rooms/Room.h"

namespace Local {

/// Manages the rooms: creates and finds them, decides who may enter, and changes their stages.
class Lobby {
public:
    explicit Lobby(const RealtimeServer& clock) : _clock(clock) { }

    int CountRooms() const { return static_cast<int>(_rooms.size()); }
    /// Returns whether all rooms have been silent for at least a minute. A running match is never silent for that long.
    bool IsDeserted() const;

    /// Creates a room. Returns null if the options are invalid or the name is taken.
    Room* Create(const QString& options);
    /// Returns the room, or null if it doesn't exist or the player may not enter it.
    Room* FindByName(const QString& nameAndVariant, const PlayerSession& player) const;
    /// Returns a listed room with these properties that the player may enter, or null. Prefers the room that was listed first.
    Room* FindAny(const QString& expectedPairs, const PlayerSession& player) const;

    // These change who can enter the room. They have no effect once a second player has entered.

    void SetOpen(Room& room, bool isOpen);
    void SetVisible(Room& room, bool isVisible);

    /// Changes the room's stage. Nothing else may change it.
    void SetStage(Room& room, Room::Stage stage);
    /// Sets the room's stage to `Over` when `leaver` leaves, and updates their `EarlyLeaves`.
    void EndRoom(Room& room, PlayerSession& leaver);
    void Remove(const Room& room) { _rooms.erase(_rooms.find(room.Name)); }

    /// Players who connected fewer than this many seconds ago are paired last. They may have reconnected to reset their `EarlyLeaves`.
    double Probation = 5;

private:
    bool IsPairedLast(const PlayerSession& player) const;

    const RealtimeServer& _clock;
    std::map<QString, std::shared_ptr<Room>> _rooms;
    /// The rooms that a search can find. They have their own list because searches are frequent, and most of the thousands of rooms are in
    /// play.
    std::vector<Room*> _listed;
};

} // namespace Local
