#pragma once

#include "Features/Contexts.h"

/// Functions for the two seats, which are numbered 1 and 2.
namespace Seats {

GameEntity SeatOf(int playerId);
int OtherId(int playerId);

/// Returns the number of the seat whose turn it is, or 0 if there is none.
int IdInTurn();
/// Returns the number of the local player's seat in the current or last match, or 0 if it isn't known.
int LocalId();
bool IsLocalInTurn();

} // namespace Seats
