#pragma once

#include "Features/Contexts.h"

#include <vector>

// In Ridad, a move is forbidden if another one captures the same cards and more. These functions remove or mark forbidden moves. A move
// that captures nothing is never forbidden.

void DropSubsetMoves(std::vector<std::vector<GameEntity>>& moves);
/// Sets `SubsetRidadAutoCollectMove` on the forbidden moves, and removes it from the others.
void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move));
