#pragma once

#include "Features/Contexts.h"

struct PlayerAlreadyRateUs {
    using Kind = Core<Unique, AnyEvent>;
};

/// Asks the player to rate the application.
struct ShowRateUs {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
