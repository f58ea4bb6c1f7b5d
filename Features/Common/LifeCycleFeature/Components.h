#pragma once

#include "Features/Contexts.h"

/// Set if the last check could reach the internet.
struct InternetAvailable {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Shows the message that an action failed because there is no internet connection.
struct NoInternet {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// Requests a new login and fresh data from the back end.
struct PlayfabRefresh {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
};

struct GetPlayfabTime {
    using Kind = Core<>;
};
