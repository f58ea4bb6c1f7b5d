#pragma once

#include "Features/Contexts.h"

#include <vector>

// Ridad doesn't allow a move if another one captures the same cards and more. These functions find such moves. Moves that capture nothing
// are always kept.

void DropSubsetMoves(std::vector<std::vector<GameEntity>>& moves);
/// Sets `SubsetRidadAutoCollectMove` on the moves that aren't allowed, and removes it from the others.
void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move));
