#pragma once

#include "Features/Contexts.h"

/// Marks a hand card that may be dropped in this turn.
struct PossibleToDrop {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};
