#pragma once

#include "Features/Contexts.h"

/// On a hand card: it may be dropped in this turn.
struct PossibleToDrop {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};
