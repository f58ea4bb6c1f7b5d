#pragma once

#include "Engine/SceneObject.h"

/// Ends the search for an opponent, or the online match, when the application is paused.
class PhotonAuthenticateService : public SceneObject, public Singleton<PhotonAuthenticateService> {
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnApplicationPause(bool isPaused) override;
};
