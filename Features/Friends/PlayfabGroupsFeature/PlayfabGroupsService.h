#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// What is under way with groups.
class PlayfabGroupsService : public SceneObject, public Singleton<PlayfabGroupsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    // Of each there is one at a time.
    Routine Refresh;
    Routine InviteListing;
    Routine Creation;

    /// The group may have changed since PlayFab was last asked.
    bool IsGroupStale = false;
    /// The player wants to see the members as they are now. Otherwise a known profile will do: everybody asks at once when the room server
    /// starts again.
    bool AreProfilesStale = false;
};
