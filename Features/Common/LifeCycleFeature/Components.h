#pragma once

#include "Features/Contexts.h"

/// Set if the internet was reachable at the last check.
struct InternetAvailable {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Shows a message that there is no internet connection.
struct NoInternet {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// Requests a new login to PlayFab, which also returns the player's data.
struct PlayfabRefresh {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};

struct GetPlayfabTime {
    using Kind = Core<>;
};
