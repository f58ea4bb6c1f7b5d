#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class PlayfabGroupsService : public SceneObject, public Singleton<PlayfabGroupsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    // Of each there is one at a time.
    Routine Refresh;
    Routine InviteListing;
    Routine Creation;

    /// PlayFab has to be asked again: the group may have changed since, or the last question failed.
    bool MustReloadGroup = false;
};
