#pragma once

#include <memory>
#include <QString>
#include <QVariantHash>
#include <vector>

struct VlmPlayer {
    QString UniqueId;
    bool IsLocal = false;
    /// "id" is the player's seat, "1" or "2".
    QVariantHash customProperties;
};

struct VlmRoom {
    /// Sends them to the server, which tells both players.
    void SetCustomProperties(const QVariantHash& properties) { customProperties.insert(properties); }

    /// As the server pushed them last.
    QVariantHash customProperties;
    std::vector<VlmPlayer> playersInRoom;
};

/// The client of the realtime room server.
namespace VelloranMirror {

struct Settings {
    /// What matchmaking tells apart: the variant of the game and the mode of the table.
    QString AppVersion;
};
inline Settings AppSettings;

/// Null outside a room.
inline std::unique_ptr<VlmRoom> Room;

inline VlmRoom* CurrentRoom()
{
    return Room.get();
}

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

/// Leaves the room; the connection stays.
inline void Disconnect(const QString& /*fromWhere*/)
{
    Room.reset();
}

} // namespace VelloranMirror
