#pragma once

#include "Platform/Realtime/RateLimiter.h"
#include "Platform/Realtime/Records.h"
#include "Server/Rooms/Dealer.h"

#include <memory>

namespace Local {

struct Room;

/// Whoever is connected, and what he is in his room.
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

    /// How many he has left since his last match, before theirs began.
    int EarlyLeaves = 0;
};

struct Room : std::enable_shared_from_this<Room> {
    /// Each only follows those before it, but for the first three.
    enum class Stage {
        // One player is in the room. Another may not enter; may enter if he knows its name; or may also find it by searching.
        Closed,
        Hidden,
        Listed,
        // Two players are in it. First its creator has to start the match, then both are on their way to the table, and then they
        // play.
        Full,
        Starting,
        Playing,
        // Somebody has left.
        Over
    };

    /// The action is dropped if the room is at another stage by then.
    std::function<void()> IfStageIsUnchanged(std::function<void()> action);
    /// As clients read it.
    QString Record() const;
    QString RecordOf(const PlayerSession& player) const;

    QString Name;
    /// Only the `Lobby` changes them.
    Stage CurrentStage = Stage::Closed;
    double ListedAt = 0;
    /// When the server last told its players anything.
    double LastMessageAt = 0;

    Records::Properties Properties;
    QStringList LobbyKeys;
    int Creator = 0;
    std::vector<PlayerSession*> Players;
    /// From the start on.
    std::optional<Dealer> Match;
};

} // namespace Local
