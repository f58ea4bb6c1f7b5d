#pragma once

#include "Features/Contexts.h"

/// Marks a card that its player may drop in this turn.
struct PossibleToDrop {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};
