#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Checks and sends everything that the player sends to the public room or the group's room. Messages appear only when the relay returns
/// them. `RoomComposer.qml` has the controls.
class PublicChatRoomService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Returns whether the message was sent. A rejected message stays in the input field.
    Q_INVOKABLE static bool SendMessage(const QString& text, bool isForGroup = false);
    Q_INVOKABLE static bool SendSticker(int index, bool isForGroup = false);
    /// Sends the player's id on the second press within three seconds, and returns true for that press.
    Q_INVOKABLE static bool SendMyId(bool isForGroup = false);
    /// Asks the moderators for permission to chat. Returns false if the player has no name yet.
    static bool SendChatLicenseMessage();

    /// Returns whether the player may use stickers in chat rooms. If not, shows a message to the player.
    Q_INVOKABLE static bool OnEmojiPanelClicked();

    /// Warns, kicks or mutes the player whose profile is shown: -1 warns, 0 kicks, and a higher number mutes for that many days.
    Q_INVOKABLE static void BanPlayer(int days);
    /// Announces in the public room that this player has accepted a gift. Does nothing unless the gift was offered from the room.
    static void SendPublicGiftMessage(const QString& targetId);
    /// Opens the back end's console at the player whose profile is shown.
    Q_INVOKABLE static void OpenPlayfabProfile();
};
