#pragma once

#include "Features/Contexts.h"

/// The player opens a box.
struct OnLootBoxClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The opened box goes and makes room for the next.
struct ResetLootBox {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
