#pragma once

#include "Engine/SceneObject.h"

/// Invites a new player to the chat room, and shows the gift that waits there.
class InviteToChatroomView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// Of Plus.
    Q_PROPERTY(int days MEMBER _days NOTIFY changed)

public:
    /// Knocks at the room, which shows its own waiting and says why if it stays shut.
    Q_INVOKABLE static void GiveGift();

protected:
    void Start() override;

private:
    void Invite();

    int _days = 0;
};
