#pragma once

#include "Features/Contexts.h"

/// Exists if the last dropped card can capture table cards. In Cassino, it can also exist because the card can start or extend a build.
/// Stays until the next drop. Not updated in matches on the room server.
struct PossibleToPick {
    using Kind = Game<Unique, AnyEvent>;
};
