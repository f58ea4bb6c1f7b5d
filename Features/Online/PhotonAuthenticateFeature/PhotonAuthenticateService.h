#pragma once

#include "Engine/SceneObject.h"

/// Ends searches and online matches when the application is paused or resumed.
class PhotonAuthenticateService : public SceneObject, public Singleton<PhotonAuthenticateService> {
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnApplicationPause(bool isPaused) override;
};
