#pragma once

#include "Features/Contexts.h"

#include <vector>

/// Gives the dropped card and the `taken` cards to the player who dropped it.
void Capture(const std::vector<GameEntity>& taken);

/// In Ridad and Cassino: returns whether these cards form groups that each add up to the dropped card's rank. If the dropped card is a
/// face card, returns whether `chosen` is a single card of the same rank.
bool CanDroppedCardTake(const std::vector<GameEntity>& chosen);
