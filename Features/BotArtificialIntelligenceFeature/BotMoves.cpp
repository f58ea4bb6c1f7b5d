/*
 * Builds the moves that the computer can make with one hand card and passes the chosen one on.
 * `FullAdder` lets `GroupSearch` find the sets of table cards that split into groups of the card's
 * rank, and turns each set into a `BotMove` through `Take`. `PlayFaceCard` captures one equal card
 * or falls back to `Trail`. `HandOver` creates the `BotActionData` entity for a finished move.
 */
#include "Features/BotArtificialIntelligenceFeature/BotMoves.h"

#include "Features/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/CardsFeature/Cards.h"
#include "Features/CollectFeature/Components.h"
#include "Features/TurnFeature/Components.h"

#include <unordered_set>

namespace {

/// Fills one group after another. Groups begin in the order of the table, so that no choice is made twice
/// in different orders.
class GroupSearch {
public:
    GroupSearch(const std::vector<GameEntity>& table, int target) : _table(table), _ranks(Cards::RanksOf(table)), _target(target)
    {
        FillGroup(0, 0, target);
    }

    std::vector<std::vector<GameEntity>> Found;

private:
    /// Ridad's tables offer 231 choices at most. Cassino's can grow until the search would take hours.
    static constexpr std::size_t mostFound = 256;

    // Extends the current group by backtracking. `missing` is what the group still needs, and
    // `begin` is the place where it started. With target 8 and ranks 3, 5, 8, the results are {3,
    // 5}, {3, 5, 8} and {8}.
    void FillGroup(std::size_t begin, std::size_t next, int missing)
    {
        for (; next < _table.size() && Found.size() < mostFound; ++next) {
            if (_ranks[next] > missing || IsTaken(next))
                continue;
            if (missing == _target)
                begin = next;
            _taken.push_back(_table[next]);
            _takenPlaces ^= Bit(next);
            if (_ranks[next] < missing)
                FillGroup(begin, next + 1, missing - _ranks[next]);
            else if (_foundPlaces.insert(_takenPlaces).second) {
                // The same cards can split into groups in several ways: with target 10 and ranks
                // 4, 6, 4, 6, either 4 goes with either 6. The set of places lets only the first
                // way through.
                Found.push_back(_taken);
                FillGroup(begin, begin + 1, _target);
            }
            _takenPlaces ^= Bit(next);
            _taken.pop_back();
        }
    }

    // The shift is undefined from place 64 on, so the table may hold at most 64 cards.
    static std::uint64_t Bit(std::size_t place) { return std::uint64_t{1} << place; }
    bool IsTaken(std::size_t place) const { return (_takenPlaces & Bit(place)) != 0; }

    const std::vector<GameEntity>& _table;
    const std::vector<int> _ranks;
    const int _target;

    std::vector<GameEntity> _taken;
    /// The same as bits.
    std::uint64_t _takenPlaces = 0;
    std::unordered_set<std::uint64_t> _foundPlaces;
};

} // namespace

namespace BotMoves {

GameEntity ComputersSeat()
{
    const auto seats = game.All<Bot, Player>();
    return seats.size() == 1 ? seats.front() : seats.empty() ? GameEntity() : game.Holder<Turn>();
}

BotMove Take(GameEntity dropCard, const std::vector<GameEntity>& taken, const std::vector<GameEntity>& table)
{
    BotMove move{dropCard, taken, table};
    move.CollectedCardsList.push_back(dropCard);
    std::erase_if(move.RemainOnTableCardsList, [&](GameEntity card) { return std::ranges::count(taken, card) > 0; });
    return move;
}

BotMove Trail(GameEntity dropCard, const std::vector<GameEntity>& table)
{
    BotMove move{dropCard, {}, table};
    move.RemainOnTableCardsList.push_back(dropCard);
    return move;
}

BotMove PlayFaceCard(GameEntity dropCard, const std::vector<GameEntity>& table)
{
    const auto equal = std::ranges::find(table, Cards::RankOf(dropCard), Cards::RankOf);
    return equal == table.end() ? Trail(dropCard, table) : Take(dropCard, {*equal}, table);
}

// Returns an empty list, not a trail, if no group adds up to the rank.
std::vector<BotMove> FullAdder(GameEntity dropCard, const std::vector<GameEntity>& table)
{
    std::vector<BotMove> moves;
    // `Found` is a data member of the temporary search, so the loop keeps the whole search alive.
    for (const auto& taken : GroupSearch(table, Cards::RankOf(dropCard)).Found)
        moves.push_back(Take(dropCard, taken, table));
    return moves;
}

void HandOver(const BotMove& move)
{
    BotActions::ForgetAll();
    auto taken = move.CollectedCardsList;
    std::erase(taken, move.DropCard);
    for (const auto card : taken)
        card.Set<RidadBotChosenForCollect>();
    game.Create<BotActionData>(move.DropCard.Get<CardId>().Id, Cards::IdsOf(taken)).Add<ActionValue>(100.f);
}

} // namespace BotMoves
