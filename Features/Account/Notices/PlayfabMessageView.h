#pragma once

#include "Engine/SceneObject.h"

/// Shows messages that the administrators have sent to all players or only to this one.
class PlayfabMessageView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString serverMessage MEMBER _serverMessage NOTIFY changed)
    Q_PROPERTY(QString clientMessage MEMBER _clientMessage NOTIFY changed)

public:
    // Called when the message's window opens, to mark the message as read. If the player is banned or closes the application before that,
    // the message can still be shown in a later session.

    Q_INVOKABLE void OnServerMessageShown();
    Q_INVOKABLE void OnClientMessageShown();

protected:
    void Start() override;

private:
    QString _serverMessage;
    QString _clientMessage;
    int _serverNumber = 0;
    int _clientNumber = 0;
};
