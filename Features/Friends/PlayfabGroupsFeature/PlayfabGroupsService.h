#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class PlayfabGroupsService : public SceneObject, public Singleton<PlayfabGroupsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    // At most one instance of each routine runs at a time.
    Routine Refresh;
    Routine InviteListing;
    Routine Creation;

    /// True if the group must be loaded again, because it may have changed or the last attempt failed.
    bool MustReloadGroup = false;
};
