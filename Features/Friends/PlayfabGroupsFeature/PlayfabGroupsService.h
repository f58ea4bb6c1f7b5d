#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/PlayFabRecords.h"

class PlayfabGroupsService : public SceneObject, public Singleton<PlayfabGroupsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// The player's key for the calls about groups; none without a PlayFab login.
    std::optional<PlayFab::EntityKey> Test_GetSelfEntity() const;

    // Of each there is one at a time.
    Routine Refresh;
    Routine InviteListing;
    Routine Creation;
};
