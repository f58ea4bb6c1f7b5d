#pragma once

#include "Features/Contexts.h"

struct PlayerAlreadyRateUs {
    using Kind = Core<Unique, AnyEvent>;
};

/// Asks the player for stars.
struct ShowRateUs {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
