#pragma once

#include "Engine/SceneObject.h"

/// Shows what the administrators write to all players, or to this one.
class PlayfabMessageView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString serverMessage MEMBER _serverMessage NOTIFY changed)
    Q_PROPERTY(QString clientMessage MEMBER _clientMessage NOTIFY changed)

public:
    // The windows are open. Until then a message comes again: a ban or the end of the game may hide it.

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
