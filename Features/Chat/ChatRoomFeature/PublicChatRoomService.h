#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Checks and sends the player's messages to the public room and the group's room. A sent message appears in the room when the chat relay
/// echoes it back.
class PublicChatRoomService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Returns whether the message was sent. If it is rejected, shows the reason to the player.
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
    /// Announces in the public room that the player with this id has accepted a gift. Does nothing unless the gift was offered from the
    /// room.
    static void SendPublicGiftMessage(const QString& targetId);
    /// Opens the page of the player whose profile is shown, in the back end's web console.
    Q_INVOKABLE static void OpenPlayfabProfile();
};
