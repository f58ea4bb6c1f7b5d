#pragma once

#include "Engine/SceneObject.h"
#include "Platform/PlayFabRecords.h"

class PlayfabGroupsService : public SceneObject, public Singleton<PlayfabGroupsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// The answer to the last PlayFab login. It names the player's key for the calls about groups.
    std::optional<PlayFab::LoginResult> LoginResult;
};
