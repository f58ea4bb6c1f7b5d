#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Everything that a player sends to the public room or the group's, with its checks. Nothing is shown until the relay
/// returns it. `RoomComposer.qml` has the controls.
class PublicChatRoomService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Says whether it was sent. What was refused stays in the input.
    Q_INVOKABLE static bool SendMessage(const QString& text, bool isForGroup = false);
    Q_INVOKABLE static bool SendSticker(int index, bool isForGroup = false);
    /// The second press within three seconds sends the player's id, and says so.
    Q_INVOKABLE static bool SendMyId(bool isForGroup = false);
    /// Not without a name. Says whether it was sent.
    static bool SendChatLicenseMessage();

    /// Says whether the player may use stickers in a room, and tells one who may not.
    Q_INVOKABLE static bool OnEmojiPanelClicked();

    /// Acts on the profile that is shown: -1 warns, 0 kicks, more mutes for that many days.
    Q_INVOKABLE static void BanPlayer(int days);
    /// That player has taken the gift. It is announced only if it was offered from the room.
    static void SendPublicGiftMessage(const QString& targetId);
    /// The page of the shown profile in the back end's console.
    Q_INVOKABLE static void OpenPlayfabProfile();
};
