#pragma once

#include "Features/Contexts.h"

#include <vector>

// In Ridad a player who can take more cards must do so. So a move is worth nothing if another one takes all of its cards and more.
// Moves that take nothing stay.

void DropSubsetMoves(std::vector<std::vector<GameEntity>>& moves);
/// Marks such moves with `SubsetRidadAutoCollectMove`.
void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move));
