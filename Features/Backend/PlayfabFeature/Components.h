#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Marks the entity that holds the data of the PlayFab login. If that login fails, the entity holds the data of the alternative back end,
/// a server that stands in for PlayFab (see `PlayfabAlternativeService`).
struct Playfab {
    using Kind = Core<Unique>;
};

/// On the `Playfab` entity, once the alternative back end is used because the PlayFab login has failed.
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

/// On the `Playfab` entity: the token from the PlayFab login that authorises group requests in the player's name. It must never be logged.
struct PlayfabEntityToken {
    using Kind = Core<>;
    QString value;
};

/// On the `Playfab` entity: whether the login created the account.
struct PlayfabNewPlayer {
    using Kind = Core<>;
    bool value = false;
};

/// Starts a login to PlayFab, which also returns the player's data. Created when the player taps "Refresh", for example.
struct RequestPlayfabDeviceAuthenticate {
    using Kind = Game<>;
};

// Downloads and uploads of the profile

/// Set while received user data are waiting to be applied by `AccountFeature`.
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
