#pragma once

#include "Engine/SceneObject.h"

/// Whether the player may write in the public room, and the request for it.
class ChatroomLicenseView : public SceneObject, public Singleton<ChatroomLicenseView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool mayWrite MEMBER MayWrite NOTIFY changed)
    Q_PROPERTY(bool isWaiting MEMBER IsWaiting NOTIFY changed)

public:
    Q_INVOKABLE void ClickOnSendRequestToJoinChatroom();

    bool MayWrite = false;
    /// A request has gone out since the room was opened, and is not answered.
    bool IsWaiting = false;

protected:
    void Start() override;

private:
    void UpdateMayWrite();
};

/// A moderator's answer to the player whose profile is shown.
class ChatLicenseButtonsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE static void ClickOnChatroomLicenseCheck(bool accept);
};
