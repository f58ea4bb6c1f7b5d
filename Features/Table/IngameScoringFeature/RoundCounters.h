#pragma once

#include "Features/Contexts.h"

/// What the seats have won in the round, zeroed at its start.
namespace RoundCounters {

/// Does nothing until both seats are taken.
void Reset();

} // namespace RoundCounters
