#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Marks the entity that holds the data of the PlayFab login, or of the alternative back end's login.
struct Playfab {
    using Kind = Core<Unique>;
};

/// On the `Playfab` entity, once the alternative back end has logged the player in.
struct VlBackendAuthenticated {
    using Kind = Core<AnyEvent>;
};

/// On the `Playfab` entity, from the first successful PlayFab login until the application ends.
struct PlayfabAuthenticate {
    using Kind = Core<AnyEvent>;
};

/// On the `Playfab` entity: the player's id at PlayFab, or at the alternative back end.
struct PlayfabId {
    using Kind = Core<AnyEvent>;
    QString value;
};

/// On the `Playfab` entity: a secret that must never be logged.
struct PlayfabEntityToken {
    using Kind = Core<>;
    QString value;
};

/// On the `Playfab` entity: whether the login created the account.
struct PlayfabNewPlayer {
    using Kind = Core<>;
    bool value = false;
};

/// Requests another login to PlayFab, which returns all of the player's data.
struct RequestPlayfabDeviceAuthenticate {
    using Kind = Game<>;
};

// Downloads and uploads of the profile

/// Set while received user data are waiting to be applied by the features.
struct RecievePlayfabUserData {
    using Kind = Core<Unique>;
};

struct UploadingDataToServerStarted {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct UploadingDataToServerFinished {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct UploadingDataToServerFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
