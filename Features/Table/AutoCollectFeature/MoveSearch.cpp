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
static void ChooseOnly(const Move& move)
{
    for (const auto card : Cards::Without(Cards::Chosen(), move))
        card.Remove<ChosenForCollect>();
    for (const auto card : move)
        card.Replace<ChosenForCollect>();
}

/// Reports that there is no move, or more than one. Of several the player chooses, unless his seat is played automatically.
static void ReportUnlessSingle(const std::vector<Move>& moves)
{
    if (moves.empty())
        core.Create<NoWayForAutoCollect>();
    if (moves.size() < 2)
        return;
    core.Create<MoreThanOneOptionAvailableForAutoCollect>();
    if (GameController::instance().AutoPlay)
        ChooseOnly(moves.front());
}

void CollectOnlyMove(GameEntity dropped)
{
    if (LegalPicks::ClearsTable(dropped))
        return;
    const auto moves = LegalPicks::CapturesOf(dropped);
    ReportUnlessSingle(moves);
    if (moves.size() != 1)
        return;
    ChooseOnly(moves.front());
    core.Create<AutoCollectHappened>();
}

static bool IsCassino()
{
    return GameModes::CurrentGame() == TypeOfGame::Cassino;
}

static int PointsOf(GameEntity card)
{
    if (Cards::Is(card, 2, IsCassino() ? CardSuit::Spades : CardSuit::Clubs))
        return 2;
    if (Cards::Is(card, 10, CardSuit::Diamonds))
        return 3;
    return Cards::RankOf(card) == Cards::Ace ? 1 : 0;
}

/// With equal points, the move with more cards is better.
static int WorthOf(GameEntity card)
{
    return 10 * PointsOf(card) + 1;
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
    const auto couldNumberSweep = sum >= 1 && sum <= 10;
    const auto isSingleKingOrQueen = rest.size() == 1 && sum > Cards::Jack;
    return couldNumberSweep || isSingleKingOrQueen;
}

/// Cassino: each choice of loose cards that the dropped card can take, together with the build of its rank if there is one. Other
/// builds stay.
static std::vector<Move> CapturesWithOwnBuild(GameEntity dropped)
{
    const auto rank = Cards::RankOf(dropped);
    Move build;
    Move loose;
    for (const auto card : Cards::OnTable()) {
        if (Cards::BuildOf(card) == 0)
            loose.push_back(card);
        else if (Cards::BuildOf(card) == rank)
            build.push_back(card);
    }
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
    const auto hasRivals = IsCassino() && std::ranges::count(moves, WorthOfAll(best), WorthOfAll) > 1;
    return moves.size() == 1 || (!LeavesSoor(best) && !hasRivals);
}

static std::vector<Move> LargestCapturesOf(GameEntity dropped)
{
    const auto mayTakeBuild = IsCassino() && !Cards::IsFaceCard(dropped);
    auto moves = mayTakeBuild ? CapturesWithOwnBuild(dropped) : LegalPicks::CapturesOf(dropped);
    DropSubsetMoves(moves);
    return moves;
}

void CollectBestMove(GameEntity dropped)
{
    if (LegalPicks::ClearsTable(dropped))
        return;
    const auto moves = LargestCapturesOf(dropped);
    const auto canBuild = IsCassino() && LegalPicks::CanBuild(dropped);
    const auto isAlreadyReported = Cards::IsFaceCard(dropped) && moves.size() > 1;
    const auto hasNoMove = moves.empty() && !canBuild;
    if (isAlreadyReported || hasNoMove)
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

void ReportFaceCardOptionsSystem(GameEntity dropped)
{
    if (Cards::IsFaceCard(dropped) && !LegalPicks::ClearsTable(dropped))
        ReportUnlessSingle(LegalPicks::CapturesOf(dropped));
}
