#pragma once

#include "Features/Contexts.h"

/// The two seats, by their numbers 1 and 2.
namespace Seats {

GameEntity SeatOf(int playerId);
int OtherId(int playerId);

/// The seat that may act, 0 if none.
int IdInTurn();
/// The seat of the local player, 0 until it is known.
int LocalId();
/// The local player may act.
bool IsLocalInTurn();

} // namespace Seats
