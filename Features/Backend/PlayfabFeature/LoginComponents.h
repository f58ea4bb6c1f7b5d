#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

// Results of a PlayFab login, from which systems fill the `Playfab` entity

struct PlayfabLoginResult {
    using Kind = Game<DestroyedAfterFrame>;
    PlayFab::LoginResult value;
};

/// The result of the last successful PlayFab login.
struct LastPlayfabLogin {
    using Kind = Core<Unique>;
    PlayFab::LoginResult value;
};
