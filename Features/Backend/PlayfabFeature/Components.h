#pragma once

#include "Features/Contexts.h"

/// Marks the entity of the PlayFab login.
struct Playfab {
    using Kind = Core<Unique>;
};

/// On the `Playfab` entity: the alternative back end over the realtime server has logged the player in.
struct VlBackendAuthenticated {
    using Kind = Core<>;
};

/// Asks for a new login and fresh data.
struct PlayfabRefresh {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};
