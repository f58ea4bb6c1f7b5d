#pragma once

#include "Features/Contexts.h"

/// The next loss gives half of the entry fee back.
struct HalfFeeBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
