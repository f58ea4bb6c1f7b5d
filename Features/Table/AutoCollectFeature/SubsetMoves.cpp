#include "Features/Table/AutoCollectFeature/SubsetMoves.h"

#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>
#include <bitset>

/// The cards of a move as a bitset, indexed by card id, so that hundreds of moves can be compared in a frame. 64 bits aren't enough,
/// because the deck for `GameController::TestJackSoor` has ids up to 91.
using CardBits = std::bitset<128>;

static CardBits BitsOf(const std::vector<GameEntity>& cards)
{
    CardBits bits;
    for (const auto card : cards)
        bits.set(static_cast<std::size_t>(Cards::IdOf(card)));
    return bits;
}

static bool IsPartOfAnother(const CardBits& move, const std::vector<CardBits>& moves)
{
    return move.any() && std::ranges::any_of(moves, [&](const CardBits& other) { return other != move && (other & move) == move; });
}

void DropSubsetMoves(std::vector<std::vector<GameEntity>>& moves)
{
    std::vector<CardBits> bitsOfMoves;
    std::ranges::transform(moves, std::back_inserter(bitsOfMoves), BitsOf);
    std::erase_if(moves, [&](const auto& cards) { return IsPartOfAnother(BitsOf(cards), bitsOfMoves); });
}

void MarkSubsetMoves(const std::vector<GameEntity>& moves, const std::vector<GameEntity>& (*cardsOf)(GameEntity move))
{
    std::vector<CardBits> bitsOfMoves;
    std::ranges::transform(moves, std::back_inserter(bitsOfMoves), [&](GameEntity move) { return BitsOf(cardsOf(move)); });
    for (std::size_t i = 0; i < moves.size(); ++i)
        moves[i].Set<SubsetRidadAutoCollectMove>(IsPartOfAnother(bitsOfMoves[i], bitsOfMoves));
}
