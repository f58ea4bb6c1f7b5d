#pragma once

#include "Features/Contexts.h"

/// Exists if the last dropped card can capture table cards or, in Cassino, if the player can use it in a build. Stays until the next drop.
/// Only valid in matches against the computer.
struct PossibleToPick {
    using Kind = Game<Unique, AnyEvent>;
};
