#pragma once

#include "Features/Contexts.h"

#include <vector>

/// Gives the dropped card and the `taken` cards to the player who dropped it.
void Capture(const std::vector<GameEntity>& taken);

/// Returns whether the dropped card can capture these cards in Ridad and Cassino. The cards must form groups that each add up to the
/// dropped card's rank. A face card captures a single card of the same rank.
bool CanDroppedCardTake(const std::vector<GameEntity>& chosen);
