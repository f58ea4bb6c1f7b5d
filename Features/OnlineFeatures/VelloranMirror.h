#pragma once

#include <QString>
#include <QVariantHash>
#include <memory>
#include <vector>

struct VlmPlayer {
    QString UniqueId;
    bool IsLocal = false;
    /// "id" is the player's seat, "1" or "2".
    QVariantHash customProperties;
};

struct VlmRoom {
    /// As the server pushed them last.
    QVariantHash customProperties;
    std::vector<VlmPlayer> playersInRoom;
};

/// The client of the realtime room server.
namespace VelloranMirror {

/// The room the client is in, if any.
inline std::unique_ptr<VlmRoom> Room;

inline double AveragePing = 0;

/// Round-trip time in milliseconds, 0 without a connection.
inline int Ping()
{
    return 0;
}

inline bool InRoom()
{
    return Room != nullptr;
}

} // namespace VelloranMirror
