#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// The profile of a group member, or of another player who sent a message to the group's chat.
class MemberProfileView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// The player's "name", "avatar", "border", "cardBack", "title" (`Words`) and "isMine".
    Q_PROPERTY(QVariantMap profile MEMBER Profile NOTIFY changed)

public:
    Q_INVOKABLE void OnOpenedProfileKickClicked();
    Q_INVOKABLE void OnInviteOpenedProfileToGame(bool quickMatch);
    Q_INVOKABLE void OnBlockOpenedProfile();
    Q_INVOKABLE void SendGiftToOpenedProfile();
    Q_INVOKABLE void OnClosed() { SharedProfileEntity.Destroy(); }

    QVariantMap Profile;
    CoreEntity SharedProfileEntity;

protected:
    void Start() override;

private:
    Routine Load(QString playFabId);

    QString _chatId;
    Routine _loading;
};
