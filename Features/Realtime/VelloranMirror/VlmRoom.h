#pragma once

#include <QStringList>
#include <QVariantHash>
#include <vector>

/// Properties as the room server writes them.
namespace VlmProperties {

QString Write(const QVariantHash& properties, QChar betweenPairs = u'µ', QChar inPair = u'¶');
QVariantHash Read(const QString& text, QChar betweenPairs = u'µ', QChar inPair = u'¶');

} // namespace VlmProperties

struct VlmPlayer {
    /// Says whether the record could be read. One with this client's id replaces the local player.
    bool SetPlayerData(const QString& data);

    /// Merges them, and publishes the whole table once there is a connection.
    void SetCustomProperties(const QVariantHash& properties);

    QString uniqueId;
    int connectionId = 0;
    bool isMaster = false;
    bool isLocal = false;
    /// "id" is the player's seat, "1" or "2".
    QVariantHash customProperties;
};

struct VlmRoom {
    /// Whether the text is the record of a room: where one could stand, messages may have any other word.
    static bool IsRecord(const QString& data) { return data.count(u'æ') >= 4; }
    /// Merges a record of the server.
    void SetRoomData(const QString& data);

    /// Sends them to the server. The table here changes when the server tells both players.
    void SetCustomProperties(const QVariantHash& properties) const;

    bool IsOpen() const { return Open; }
    bool IsVisible() const { return Visible; }
    void SetIsOpen(bool isOpen);
    void SetIsVisible(bool isVisible);

    int PlayerCount() const { return static_cast<int>(playersInRoom.size()); }
    /// Null if there is none.
    VlmPlayer* FindPlayer(const QString& uniqueId);

    QString Name;
    /// Those who have left stay in it.
    std::vector<VlmPlayer> playersInRoom;
    bool Open = true;
    bool Visible = true;
    /// As the server pushed them last.
    QVariantHash customProperties;
};

/// How a room is to be made.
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
