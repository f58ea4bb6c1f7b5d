#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Marks the entity of the PlayFab login.
struct Playfab {
    using Kind = Core<Unique>;
};

/// On the `Playfab` entity: the alternative back end over the realtime server has logged the player in.
struct VlBackendAuthenticated {
    using Kind = Core<AnyEvent>;
};

/// On the `Playfab` entity: its login has succeeded. It stays.
struct PlayfabAuthenticate {
    using Kind = Core<AnyEvent>;
};

/// On the `Playfab` entity: the player's id there, or that of the alternative back end.
struct PlayfabId {
    using Kind = Core<AnyEvent>;
    QString value;
};

/// On the `Playfab` entity. Never log it.
struct PlayfabEntityToken {
    using Kind = Core<>;
    QString value;
};

/// On the `Playfab` entity: whether the login has made the account.
struct PlayfabNewPlayer {
    using Kind = Core<>;
    bool value = false;
};

/// Asks for a login, which brings all of the player's data.
struct RequestPlayfabDeviceAuthenticate {
    using Kind = Game<>;
};

// The profile on its way from and to the back ends.

/// User data has come and is still to be read.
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
