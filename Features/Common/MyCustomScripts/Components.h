#pragma once

#include "Features/Contexts.h"

/// A window is open that keeps fingers off the cards.
struct BlockObjectInteraction {
    using Kind = Core<Unique>;
};
