#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/Rooms/Room.h"

namespace Local {

/// The rooms, who may enter which, and what becomes of them.
class Lobby {
public:
    explicit Lobby(const RealtimeServer& clock) : _clock(clock) { }

    int CountRooms() const { return static_cast<int>(_rooms.size()); }
    /// Whether nobody plays any more: whoever is still in a room has abandoned it.
    bool IsDeserted() const;

    /// Null if the options can't be read or the name is taken.
    Room* Create(const QString& options);
    /// Null if the player may not enter it.
    Room* FindByName(const QString& nameAndVariant, const PlayerSession& player) const;
    /// Of those with these properties the one that has waited longest; null if there is none.
    Room* FindAny(const QString& expectedPairs, const PlayerSession& player) const;

    // The creator may open and show his room as long as he is alone in it.

    void SetOpen(Room& room, bool isOpen);
    void SetVisible(Room& room, bool isVisible);

    /// The one way from stage to stage.
    void SetStage(Room& room, Room::Stage stage);
    /// Ends the room. `leaver` is the player who has left it.
    void EndRoom(Room& room, PlayerSession& leaver);
    void Remove(const Room& room) { _rooms.erase(_rooms.find(room.Name)); }

    /// For so many seconds newcomers are paired last.
    double Probation = 5;

private:
    bool IsPairedLast(const PlayerSession& player) const;

    const RealtimeServer& _clock;
    std::map<QString, std::shared_ptr<Room>> _rooms;
    /// Only the rooms that strangers can find: they search all the time, and most of the thousands of rooms are in play.
    std::vector<Room*> _listed;
};

} // namespace Local
