#pragma once

#include "Features/Contexts.h"

#include <vector>

/// In Ridad who can take more must: gives `SubsetRidadAutoCollectMove` to each move whose cards are a part of
/// another's. No two moves have the same cards, but for those that take nothing, which stay unmarked.
void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move));
