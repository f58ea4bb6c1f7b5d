#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

/// Begins a search, and ends searches and matches when the application is paused.
class PhotonAuthenticateService : public SceneObject, public Singleton<PhotonAuthenticateService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    static void AuthenticateToMasterServer(ConnectToMirrorFrom fromWhere);
    /// Seems to connect, and then waits for the computer.
    void BotOnlyAuthentiate();

protected:
    void OnApplicationPause(bool isPaused) override;

private:
    Routine _disguise;
};
