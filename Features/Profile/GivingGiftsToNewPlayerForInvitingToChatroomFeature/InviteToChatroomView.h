#pragma once

#include "Engine/SceneObject.h"

/// Invites a new player to the chat room, and shows the gift that they get there.
class InviteToChatroomView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// The length of the gifted Plus membership, in days.
    Q_PROPERTY(int days MEMBER _days NOTIFY changed)

public:
    /// Opens the chat room. The player gets the gift when they enter it.
    Q_INVOKABLE static void GiveGift();

protected:
    void Start() override;

private:
    void Invite();

    int _days = 0;
};
