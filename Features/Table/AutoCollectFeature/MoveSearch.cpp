#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/AutoCollectFeature/SubsetMoves.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/TableServices/MathService.h"

#include <algorithm>
#include <numeric>

/// The table cards taken together, in the order of the table.
using Move = std::vector<GameEntity>;

/// Nothing else stays chosen: at a server's table the player may have touched other cards before the robot thought.
static void Choose(const Move& move)
{
    for (const auto card : Cards::Without(Cards::Chosen(), move))
        card.Remove<ChosenForCollect>();
    for (const auto card : move)
        card.Replace<ChosenForCollect>();
}

/// The only move there is goes to `take`. Of several the player chooses, unless his seat is played automatically.
static void Decide(const std::vector<Move>& moves, void (*take)(const Move&))
{
    if (moves.empty()) {
        core.Create<NoWayForAutoCollect>();
    } else if (moves.size() == 1) {
        take(moves.front());
    } else {
        core.Create<MoreThanOneOptionAvailableForAutoCollect>();
        if (GameController::instance().AutoPlay)
            Choose(moves.front());
    }
}

void SearchInCharbarg(GameEntity dropped)
{
    const auto take = [](const Move& move) {
        Choose(move);
        core.Create<AutoCollectHappened>();
    };
    if (!LegalPicks::ClearsTable(dropped))
        Decide(LegalPicks::CapturesOf(dropped), take);
}

static bool IsCassino()
{
    return GameModes::CurrentGame() == TypeOfGame::Cassino;
}

static int WorthOf(GameEntity card)
{
    if (Cards::Is(card, 2, IsCassino() ? CardSuit::Spades : CardSuit::Clubs))
        return 21;
    if (Cards::Is(card, 10, CardSuit::Diamonds))
        return 31;
    return Cards::RankOf(card) == Cards::Ace ? 11 : 1;
}

static int WorthOfAll(const Move& move)
{
    return std::transform_reduce(move.begin(), move.end(), 0, std::plus(), WorthOf);
}

/// Whether the rival's next card could sweep what the move leaves.
static bool LeavesSoor(const Move& move)
{
    const auto rest = Cards::Without(Cards::OnTable(), move);
    const auto sum = Cards::SumOf(rest);
    return (sum >= 1 && sum <= 10) || (rest.size() == 1 && sum > Cards::Jack);
}

/// Cassino: each choice of loose cards that the dropped card can take, together with the build of its rank if there is one. Other
/// builds stay.
static std::vector<Move> CapturesBesideBuilds(GameEntity dropped)
{
    const auto rank = Cards::RankOf(dropped);
    Move build, loose;
    for (const auto card : Cards::OnTable())
        if (Cards::BuildOf(card) == 0)
            loose.push_back(card);
        else if (Cards::BuildOf(card) == rank)
            build.push_back(card);
    auto moves = MathService::UnionsOfGroups(loose, rank);
    if (build.empty())
        return moves;
    for (auto& move : moves)
        move.insert(move.begin(), build.begin(), build.end());
    moves.push_back(build);
    return moves;
}

static bool IsClearlyBest(const Move& best, const std::vector<Move>& moves)
{
    // In Ridad the first of equal moves will do.
    const auto hasEqual = IsCassino() && std::ranges::count(moves, WorthOfAll(best), WorthOfAll) > 1;
    return moves.size() == 1 || !(LeavesSoor(best) || hasEqual);
}

void SearchForBest(GameEntity dropped)
{
    const auto isFace = Cards::RankOf(dropped) > 10;
    auto moves = IsCassino() && !isFace ? CapturesBesideBuilds(dropped) : LegalPicks::CapturesOf(dropped);
    DropSubsetMoves(moves);
    const auto isSettled = LegalPicks::ClearsTable(dropped) || (isFace && moves.size() > 1);
    const auto canBuild = IsCassino() && LegalPicks::CanBuild(dropped);
    if (isSettled || (moves.empty() && !canBuild))
        return;
    const auto best = std::ranges::max_element(moves, {}, WorthOfAll);
    if (canBuild || !IsClearlyBest(*best, moves)) {
        core.Create<MoreThanOneOptionAvailableForAutoCollect>();
        return;
    }
    // `RidadBotChosenForCollect` takes the cards without checking a rule, so what the player has tapped doesn't matter. Cards that
    // he had chosen already are replaced, as only a change is noticed.
    for (const auto card : *best)
        card.Replace<ChosenForCollect>().Replace<RidadBotChosenForCollect>();
    core.Create<AutoCollectHappened>();
}

void TellOfFaceCardSystem(GameEntity dropped)
{
    const auto sayNothing = [](const Move&) { };
    if (Cards::RankOf(dropped) > 10 && !LegalPicks::ClearsTable(dropped))
        Decide(LegalPicks::CapturesOf(dropped), sayNothing);
}
