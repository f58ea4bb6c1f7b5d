#pragma once

#include "Platform/Realtime/RateLimiter.h"
#include "Platform/Realtime/Records.h"
#include "Server/Rooms/Dealer.h"

#include <memory>

namespace Local {

struct Room;

/// A connected player and their role in their current room.
struct PlayerSession {
    int Connection = 0;
    double ArrivedAt = 0;
    QString Id;
    Records::Properties Properties;
    RateLimiter MessageLimit;

    Room* CurrentRoom = nullptr;
    int Seat = 0;
    bool IsAtTable = false;
    bool HasSeenResult = false;

    /// How many rooms the player has left, or been removed from, while an opponent was there and the match hadn't begun. Reset when a
    /// match begins.
    int EarlyLeaves = 0;
};

struct Room : std::enable_shared_from_this<Room> {
    /// The stages of a room, in order. A room can switch between the first three stages. After that, it never returns to an earlier stage.
    enum class Stage {
        // One player is in the room. Nobody else can enter a `Closed` room. A `Hidden` room can be entered by its name, and a `Listed`
        // room can also be found by searching.
        Closed,
        Hidden,
        Listed,
        // Two players are in the room. The creator has to start the match (`Full`), then both players go to the table (`Starting`), and
        // then they play.
        Full,
        Starting,
        Playing,
        // A player has left.
        Over
    };

    /// Returns a function that runs the action only if the room still exists, and its stage hasn't changed since `IfStageIsUnchanged` was
    /// called.
    std::function<void()> IfStageIsUnchanged(std::function<void()> action);
    /// Returns the room in the format that clients read.
    QString Record() const;
    QString RecordOf(const PlayerSession& player) const;

    QString Name;
    /// Only `Lobby` changes `CurrentStage` and `ListedAt`.
    Stage CurrentStage = Stage::Closed;
    double ListedAt = 0;
    /// The time at which the server last sent the room's `Record` to a player in it. Other messages, such as chat messages, don't count.
    double LastMessageAt = 0;

    Records::Properties Properties;
    QStringList LobbyKeys;
    int Creator = 0;
    std::vector<PlayerSession*> Players;
    /// Set when the creator starts the match.
    std::optional<Dealer> Match;
};

} // namespace Local
