#pragma once

#include "Features/Contexts.h"

/// The last check reached the internet.
struct InternetAvailable {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Something could not be done for lack of internet. The player is told.
struct NoInternet {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// Asks for a new login and fresh data.
struct PlayfabRefresh {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};

/// Asks the server for its time.
struct GetPlayfabTime {
    using Kind = Core<>;
};
