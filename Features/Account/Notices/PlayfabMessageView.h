#pragma once

#include "Engine/SceneObject.h"

/// Shows messages from the administrators, to all players or only to this one.
class PlayfabMessageView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString serverMessage MEMBER _serverMessage NOTIFY changed)
    Q_PROPERTY(QString clientMessage MEMBER _clientMessage NOTIFY changed)

public:
    // Called when the message's window is open. Only then is the message marked as read. If a ban or the end of the application prevents
    // the window from opening, the message is shown again at the next start.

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
