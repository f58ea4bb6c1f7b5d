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
    /// Returns false and shows the reason to the player if the message isn't allowed.
    Q_INVOKABLE static bool SendMessage(const QString& text, bool isForGroup = false);
    Q_INVOKABLE static bool SendSticker(int index, bool isForGroup = false);
    /// Sends the player's id if it is called twice within three seconds. The first call returns false and asks the player to press the
    /// button again.
    Q_INVOKABLE static bool SendMyId(bool isForGroup = false);
    /// Asks the moderators for permission to chat. Returns false if the player has no name yet.
    static bool SendChatLicenseMessage();

    /// Returns whether the player may use stickers in chat rooms. If not, shows a message to the player.
    Q_INVOKABLE static bool OnEmojiPanelClicked();

    /// Warns, kicks or mutes the player whose profile is shown: -1 warns, 0 kicks, and a higher number mutes for that many days.
    Q_INVOKABLE static void BanPlayer(int days);
    /// Announces in the public room that the player has given a gift to the player with this id. Does nothing unless `targetId` is the id
    /// in `RoomGiftTarget`.
    static void SendPublicGiftMessage(const QString& targetId);
    /// Opens the web page about the player whose profile is shown, if the configuration contains its address (`Debug/PlayerPage`).
    Q_INVOKABLE static void OpenPlayfabProfile();
};
