#pragma once

#include <QStringList>
#include <QVariantHash>
#include <vector>

/// Converts properties to and from the text format of the realtime server.
namespace VlmProperties {

QString Write(const QVariantHash& properties, QChar betweenPairs = u'µ', QChar inPair = u'¶');
QVariantHash Read(const QString& text, QChar betweenPairs = u'µ', QChar inPair = u'¶');

} // namespace VlmProperties

struct VlmPlayer {
    /// Parses a player's record, or returns false if it is invalid. A record with this client's id also updates
    /// `VelloranMirror::LocalPlayer()`.
    bool SetPlayerData(const QString& data);

    /// Adds these properties to `customProperties`, and sends all of `customProperties` to the server as soon as there is a connection.
    void SetCustomProperties(const QVariantHash& properties);

    QString uniqueId;
    int connectionId = 0;
    bool isMaster = false;
    bool isLocal = false;
    /// The property "id" is the player's seat, "1" or "2".
    QVariantHash customProperties;
};

struct VlmRoom {
    /// Returns whether the string is the record of a room. The server sends such records in `VlmNetworkMessage::content2`, but some
    /// messages use that field for something else.
    static bool IsRecord(const QString& data) { return data.count(u'æ') >= 4; }
    /// Updates this room with the state that the server has sent in `data`.
    void SetRoomData(const QString& data);

    /// Sends the properties to the server. They appear in `customProperties` only when the server sends them to both players.
    void SetCustomProperties(const QVariantHash& properties) const;

    bool IsOpen() const { return Open; }
    bool IsVisible() const { return Visible; }
    void SetIsOpen(bool isOpen);
    void SetIsVisible(bool isVisible);

    int PlayerCount() const { return static_cast<int>(playersInRoom.size()); }
    VlmPlayer* FindPlayer(const QString& uniqueId);

    QString Name;
    /// Includes players who have left the room.
    std::vector<VlmPlayer> playersInRoom;
    bool Open = true;
    bool Visible = true;
    /// The properties that the server has sent, with their latest values.
    QVariantHash customProperties;
};

struct RoomOptions {
    static QString RandomName();

    QString GetRawString() const;

    QString Name = RandomName();
    QVariantHash CustomRoomProperties = {{"test", "test"}};
    QStringList CustomPropertiesForLobby = {"test"};
    int EmptyRoomTtl = 1;
    bool IsOpen = true;
    bool IsVisible = true;
    int MaxPlayer = 10;
};
