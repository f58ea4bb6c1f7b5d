#include "Features/Table/AutoCollectFeature/SubsetMoves.h"

#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>
#include <bitset>

/// A bit for each id, as hundreds of moves may have to be compared in a frame. The test deck's ids go beyond 64.
using CardBits = std::bitset<128>;

static CardBits BitsOf(const std::vector<GameEntity>& cards)
{
    CardBits bits;
    for (const auto card : cards)
        bits.set(static_cast<std::size_t>(Cards::IdOf(card)));
    return bits;
}

void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move))
{
    std::vector<CardBits> all;
    for (const auto move : moves)
        all.push_back(BitsOf(cardsOf(move)));
    for (const auto move : moves) {
        const auto own = BitsOf(cardsOf(move));
        const auto isLarger = [&](const CardBits& other) { return other != own && (other & own) == own; };
        move.Set<SubsetRidadAutoCollectMove>(own.any() && std::ranges::any_of(all, isLarger));
    }
}
