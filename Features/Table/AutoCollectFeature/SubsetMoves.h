#pragma once

#include "Features/Contexts.h"

#include <vector>

// These functions remove or mark each move that captures only a part of another move's cards. In Ridad, such a move is usually illegal,
// because it leaves cards that the played card could still capture. Moves that capture nothing are neither removed nor marked.

void DropSubsetMoves(std::vector<std::vector<GameEntity>>& moves);
/// Sets `SubsetRidadAutoCollectMove` on the moves that capture only a part of another move's cards, and removes it from the others.
void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move));
