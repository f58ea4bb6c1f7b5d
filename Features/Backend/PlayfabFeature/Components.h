#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Marks the entity that holds the data of the PlayFab login. If that login fails, the entity holds the data of the alternative back end,
/// a server that stands in for PlayFab (see `PlayfabAlternativeService`).
struct Playfab {
    using Kind = Core<Unique>;
};

/// Set on the `Playfab` entity when the PlayFab login failed and the alternative back end is used instead.
struct VlBackendAuthenticated {
    using Kind = Core<AnyEvent>;
};

/// Marks the `Playfab` entity after a successful PlayFab login. Never removed.
struct PlayfabAuthenticate {
    using Kind = Core<AnyEvent>;
};

/// The player's id on PlayFab or on the alternative back end. Set on the `Playfab` entity.
struct PlayfabId {
    using Kind = Core<AnyEvent>;
    QString value;
};

/// The token from the PlayFab login that authorises the player's group requests. Set on the `Playfab` entity. Never log it.
struct PlayfabEntityToken {
    using Kind = Core<>;
    QString value;
};

/// On the `Playfab` entity: whether the login created the account.
struct PlayfabNewPlayer {
    using Kind = Core<>;
    bool value = false;
};

/// Requests a PlayFab login, which also downloads the player's data. Created when the player taps "Refresh", for example.
struct RequestPlayfabDeviceAuthenticate {
    using Kind = Game<>;
};

// Profile downloads and uploads

/// Set after user data arrives, until `AccountFeature` applies it.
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
