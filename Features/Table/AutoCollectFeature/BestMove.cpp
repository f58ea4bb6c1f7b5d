/*
 * Chooses a capture among the `RidadAutoCollectMove` entities and selects its cards. Moves are
 * first marked if they are part of a larger one, and given a score. The choice relies on both
 * results, which are stored on the move entities, so marking and scoring must come before it.
 */
#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/AutoCollectFeature/SubsetMoves.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <algorithm>
#include <numeric>

static const std::vector<GameEntity>& CardsOf(GameEntity move)
{
    return move.Get<RidadAutoCollectMove>().cardId;
}

void RemoveSubsetRidadAutoMoveActionSystem(const std::vector<GameEntity>& moves)
{
    MarkSubsetMoves(moves, CardsOf);
}

// Counts ten for each point and one for the card itself. An Ace with the ten of Diamonds gives 11
// + 31 = 42, while five plain cards give 5.
static int WorthOf(GameEntity card)
{
    if (Cards::Is(card, 2, CardSuit::Clubs))
        return 21;
    if (Cards::Is(card, 10, CardSuit::Diamonds))
        return 31;
    return Cards::RankOf(card) == Cards::Ace ? 11 : 1;
}

void CalculateBotMoveActionSystem(CoreEntity mode)
{
    // Removed before the check below, so that the countdown also ends when no card is dropped.
    mode.Remove<DecreasingTimerCore>();
    // The player may have captured in the meantime.
    if (!Cards::Dropped())
        return;
    for (const auto move : game.All<RidadAutoCollectMove>()) {
        const auto& cards = CardsOf(move);
        move.Replace<AutoCollectActionScore>(std::transform_reduce(cards.begin(), cards.end(), 0, std::plus(), WorthOf));
    }
}

void AddChosenForCollectInBestMoveActionsCardsSystem()
{
    auto moves = game.All<AutoCollectActionScore>();
    // Marked moves have a score too, and are left out only here. Their entities remain.
    std::erase_if(moves, [](GameEntity move) { return move.Is<SubsetRidadAutoCollectMove>(); });
    const auto best = *std::ranges::max_element(moves, {}, [](GameEntity move) { return move.Get<AutoCollectActionScore>().value; });
    // A single remaining move is captured even if `SoorPossibility` is set.
    if (moves.size() > 1 && best.Get<RidadAutoCollectMove>().SoorPossibility) {
        core.Create<MoreThanOneOptionAvailableForAutoCollect>();
        return;
    }
    // Replaced, so that the capture also notices those the player has tapped already.
    for (const auto card : CardsOf(best))
        card.Replace<ChosenForCollect>().Replace<RidadBotChosenForCollect>();
    core.Create<AutoCollectHappened>();
}

void RemoveRidadAutoCollectMoveWhenTurnSystem()
{
    if (!Seats::IsLocalInTurn())
        return;
    for (const auto move : game.All<RidadAutoCollectMove>())
        move.Destroy();
}
