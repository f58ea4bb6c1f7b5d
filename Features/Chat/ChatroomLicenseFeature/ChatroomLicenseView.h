#pragma once

#include "Engine/SceneObject.h"

/// Determines whether the player may write in the public room, and sends their request for permission.
class ChatroomLicenseView : public SceneObject, public Singleton<ChatroomLicenseView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool mayWrite MEMBER MayWrite NOTIFY changed)
    Q_PROPERTY(bool isWaiting MEMBER IsWaiting NOTIFY changed)

public:
    Q_INVOKABLE void ClickOnSendRequestToJoinChatroom();

    bool MayWrite = false;
    /// True if the player has sent a request since they opened the room, and no moderator has answered it.
    bool IsWaiting = false;

protected:
    void Start() override;

private:
    void UpdateMayWrite();
};

/// Sends a moderator's answer to the player whose profile is shown.
class ChatLicenseButtonsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE static void ClickOnChatroomLicenseCheck(bool accept);
};
