#pragma once

#include "Features/Contexts.h"

#include <vector>

/// The dropped card takes these for the seat that dropped it.
void Capture(const std::vector<GameEntity>& taken);

/// Whether the cards are what the dropped one takes in Ridad and Cassino: groups that each add up to its
/// rank, or one face card of its rank.
bool CanDroppedCardTake(const std::vector<GameEntity>& chosen);
