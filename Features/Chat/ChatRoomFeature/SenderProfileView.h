#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The "room-profile" window. It shows the player in `ShowPublicChatRoomProfile`, with buttons for actions such as inviting or blocking
/// them.
class SenderProfileView : public SceneObject, public Singleton<SenderProfileView> {
    Q_OBJECT
    QML_ELEMENT
    /// Empty until the first profile is shown.
    Q_PROPERTY(QVariantMap profile MEMBER Profile NOTIFY changed)
    Q_PROPERTY(QVariant team READ ShownTeam NOTIFY changed)
    Q_PROPERTY(QString userName MEMBER UserName NOTIFY changed)

public:
    Q_INVOKABLE static void OnInviteOpenedProfileToGame(bool quickMatch);
    Q_INVOKABLE static void OnBlockOpenedProfile();

    QVariant ShownTeam() const { return _team; }

    QVariantMap Profile;
    QString UserName;

protected:
    void Start() override;

private:
    void UpdateProfile();
    Routine LoadTeam(QString id);
    Routine LoadUserName(QString id);

    QVariant _team;
    Routine _teamLoading;
    Routine _userNameLoading;
};
