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

/// The table cards that are captured in one move.
using Move = std::vector<GameEntity>;

/// Selects exactly the cards of this move, and deselects any others that the player has already selected.
static void ChooseOnly(const Move& move)
{
    for (const auto card : Cards::Without(Cards::Chosen(), move))
        card.Remove<ChosenForCollect>();
    for (const auto card : move)
        card.Replace<ChosenForCollect>();
}

static void LetPlayerChooseAmong(const std::vector<Move>& moves)
{
    core.Create<MoreThanOneOptionAvailableForAutoCollect>();
    const auto isPlayedAutomatically = GameController::instance().AutoPlay;
    if (isPlayedAutomatically)
        ChooseOnly(moves.front());
}

/// Reports that there is no move, or lets the player choose among several. Does nothing if there is exactly one move.
static void HandleNoneOrSeveral(const std::vector<Move>& moves)
{
    if (moves.empty())
        core.Create<NoWayForAutoCollect>();
    else if (moves.size() > 1)
        LetPlayerChooseAmong(moves);
}

void CollectOnlyMove(GameEntity dropped)
{
    const auto willCaptureByItself = LegalPicks::ClearsTable(dropped);
    if (willCaptureByItself)
        return;
    const auto moves = LegalPicks::CapturesOf(dropped);
    if (moves.size() != 1) {
        HandleNoneOrSeveral(moves);
        return;
    }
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

/// Returns the value of a move. A point is worth as much as ten cards.
static int WorthOfMove(const Move& move)
{
    const auto worthOfCard = [](GameEntity card) { return 10 * PointsOf(card) + 1; };
    return std::transform_reduce(move.begin(), move.end(), 0, std::plus(), worthOfCard);
}

/// Estimates whether the opponent could sweep the table after this move.
static bool AllowsOpponentToSweep(const Move& move)
{
    const auto remaining = Cards::Without(Cards::OnTable(), move);
    const auto sum = Cards::SumOf(remaining);
    const auto canNumberCardSweep = sum >= 1 && sum <= 10;
    const auto isSingleKingOrQueen = remaining.size() == 1 && sum > Cards::Jack;
    return canNumberCardSweep || isSingleKingOrQueen;
}

/// Returns the captures that the robot considers for a dropped number card in Cassino. If the table has a build whose value is the card's
/// rank, each of these captures includes that build. Other builds stay on the table.
static std::vector<Move> CapturesIncludingBuild(GameEntity dropped)
{
    const auto rank = Cards::RankOf(dropped);
    Move buildOfRank;
    Move looseCards;
    for (const auto card : Cards::OnTable()) {
        if (Cards::BuildOf(card) == 0)
            looseCards.push_back(card);
        else if (Cards::BuildOf(card) == rank)
            buildOfRank.push_back(card);
    }
    auto captures = MathService::UnionsOfGroups(looseCards, rank);
    if (buildOfRank.empty())
        return captures;
    for (auto& capture : captures)
        capture.insert(capture.begin(), buildOfRank.begin(), buildOfRank.end());
    captures.push_back(buildOfRank);
    return captures;
}

static bool IsClearlyBest(const Move& best, const std::vector<Move>& moves)
{
    if (moves.size() == 1)
        return true;
    // If several moves share the highest value, the robot may make one of them in Ridad, but leaves the choice to the player in Cassino.
    const auto hasEqualMove = IsCassino() && std::ranges::count(moves, WorthOfMove(best), WorthOfMove) > 1;
    return !hasEqualMove && !AllowsOpponentToSweep(best);
}

static std::vector<Move> LargestCapturesOf(GameEntity dropped)
{
    const auto mayTakeBuild = IsCassino() && !Cards::IsFaceCard(dropped);
    auto moves = mayTakeBuild ? CapturesIncludingBuild(dropped) : LegalPicks::CapturesOf(dropped);
    DropSubsetMoves(moves);
    return moves;
}

/// Makes `CollectFeature` capture exactly these cards, even if the player has selected others. `ChosenForCollect` is set again on cards
/// that already have it, because only a change of this component triggers the capture.
static void CaptureLegalMove(const Move& move)
{
    for (const auto card : move)
        card.Replace<ChosenForCollect>().Replace<RidadBotChosenForCollect>();
}

void CollectBestMove(GameEntity dropped)
{
    if (LegalPicks::ClearsTable(dropped))
        return;
    const auto moves = LargestCapturesOf(dropped);
    const auto hasRobotAskedPlayerAtDrop = Cards::IsFaceCard(dropped) && moves.size() > 1;
    if (hasRobotAskedPlayerAtDrop)
        return;
    const auto canBuild = IsCassino() && LegalPicks::CanBuild(dropped);
    if (moves.empty() && !canBuild)
        return;
    const auto best = std::ranges::max_element(moves, {}, WorthOfMove);
    const auto mustPlayerChoose = canBuild || !IsClearlyBest(*best, moves);
    if (mustPlayerChoose) {
        core.Create<MoreThanOneOptionAvailableForAutoCollect>();
        return;
    }
    CaptureLegalMove(*best);
    core.Create<AutoCollectHappened>();
}

void ReportFaceCardOptionsSystem(GameEntity dropped)
{
    if (Cards::IsFaceCard(dropped) && !LegalPicks::ClearsTable(dropped))
        HandleNoneOrSeveral(LegalPicks::CapturesOf(dropped));
}
