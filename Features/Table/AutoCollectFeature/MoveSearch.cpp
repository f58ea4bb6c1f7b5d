#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"

#include <algorithm>

/// The table cards taken together, in the order of the table.
using Move = std::vector<GameEntity>;

static Move TableWithout(GameEntity dropped)
{
    auto table = game.All<AtTableCard>();
    std::erase(table, dropped);
    return table;
}

/// A face card takes one of its own rank.
static std::vector<Move> MovesOfFaceCard(GameEntity dropped)
{
    std::vector<Move> moves;
    for (const auto card : TableWithout(dropped))
        if (Cards::RankOf(card) == Cards::RankOf(dropped))
            moves.push_back({card});
    return moves;
}

static void Choose(const Move& move)
{
    for (const auto card : move)
        card.Replace<ChosenForCollect>();
}

static void ChooseAndTell(const Move& move)
{
    Choose(move);
    core.Create<AutoCollectHappened>();
}

/// The only move there is goes to `take`. Of several the player chooses, unless his seat is played
/// automatically: then `takeFirst` gets the first.
static void Decide(const std::vector<Move>& moves, void (*take)(const Move&), void (*takeFirst)(const Move&))
{
    if (moves.empty()) {
        core.Create<NoWayForAutoCollect>();
    } else if (moves.size() == 1) {
        take(moves.front());
    } else {
        core.Create<MoreThanOneOptionAvailableForAutoCollect>();
        if (GameController::instance().AutoPlay)
            takeFirst(moves.front());
    }
}

void SearchInCharbarg(GameEntity dropped)
{
    const auto rank = Cards::RankOf(dropped);
    if (rank > Cards::Jack)
        Decide(MovesOfFaceCard(dropped), ChooseAndTell, Choose);
    else if (rank < Cards::Jack)
        Decide(MathService::Combinations(TableWithout(dropped), 11 - rank), ChooseAndTell, ChooseAndTell);
}

static void KeepFaceCard(const Move& move)
{
    game.Create<RidadAutoCollectMove>(move, false);
}

/// Whether the rival's next card could sweep what the move leaves.
static bool LeavesSoor(Move rest, const Move& move)
{
    std::erase_if(rest, [&](GameEntity card) { return std::ranges::count(move, card) > 0; });
    const auto sum = Cards::SumOf(rest);
    return (sum >= 1 && sum <= 10) || (rest.size() == 1 && sum > Cards::Jack);
}

void SearchInRidad(GameEntity dropped)
{
    const auto rank = Cards::RankOf(dropped);
    if (rank == Cards::Jack || Cards::Is(dropped, 7, CardSuit::Diamonds))
        return;
    if (rank > Cards::Jack) {
        Decide(MovesOfFaceCard(dropped), KeepFaceCard, Choose);
        return;
    }
    const auto table = TableWithout(dropped);
    for (const auto& move : MathService::ChoicesOfGroups(table, rank))
        game.Create<RidadAutoCollectMove>(move, LeavesSoor(table, move));
}

void SearchInCassino(GameEntity dropped)
{
    if (Cards::RankOf(dropped) >= Cards::Jack)
        Decide(MovesOfFaceCard(dropped), KeepFaceCard, Choose);
}
