#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

// What PlayFab has answered, on its way to the `Playfab` entity.

struct PlayfabLoginResult {
    using Kind = Game<DestroyedAfterFrame>;
    PlayFab::LoginResult value;
};

/// The answer to the last PlayFab login.
struct LastPlayfabLogin {
    using Kind = Core<Unique>;
    PlayFab::LoginResult value;
};
