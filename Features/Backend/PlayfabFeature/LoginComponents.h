#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

/// The result of a PlayFab login. Systems copy parts of it to the `Playfab` entity.
struct PlayfabLoginResult {
    using Kind = Game<DestroyedAfterFrame>;
    PlayFab::LoginResult value;
};

struct LastPlayfabLogin {
    using Kind = Core<Unique>;
    PlayFab::LoginResult value;
};
