#pragma once

#include "Features/Contexts.h"

#include <vector>

// In Ridad who can take more must. So a move is worth nothing whose cards are a part of another's. No two moves have the
// same cards, but for those that take nothing, which count.

void DropSubsetMoves(std::vector<std::vector<GameEntity>>& moves);
/// Gives them `SubsetRidadAutoCollectMove`.
void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move));
