#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <algorithm>
#include <numeric>

static const std::vector<GameEntity>& CardsOf(GameEntity move)
{
    return move.Get<RidadAutoCollectMove>().cardId;
}

static bool IsPartOf(GameEntity move, GameEntity other)
{
    return std::ranges::all_of(CardsOf(move), [&](GameEntity card) { return std::ranges::count(CardsOf(other), card) > 0; });
}

void RemoveSubsetRidadAutoMoveActionSystem(const std::vector<GameEntity>& moves)
{
    for (const auto move : moves)
        move.Set<SubsetRidadAutoCollectMove>(std::ranges::any_of(
            moves, [move](GameEntity other) { return other != move && !other.Is<SubsetRidadAutoCollectMove>() && IsPartOf(move, other); }));
}

static int ValueOf(GameEntity card)
{
    if (Cards::Is(card, 2, CardSuit::Clubs))
        return 21;
    if (Cards::Is(card, 10, CardSuit::Diamonds))
        return 31;
    return Cards::RankOf(card) == 1 ? 11 : 1;
}

void CalculateBotMoveActionSystem(CoreEntity mode)
{
    mode.Remove<DecreasingTimerCore>();
    // The player may have captured in the meantime.
    if (!Cards::Dropped())
        return;
    for (const auto move : game.All<RidadAutoCollectMove>()) {
        const auto& cards = CardsOf(move);
        const auto add = [](int sum, GameEntity card) { return sum + ValueOf(card); };
        move.Replace<AutoCollectActionScore>(std::accumulate(cards.begin(), cards.end(), 0, add));
    }
}

void AddChosenForCollectInBestMoveActionsCardsSystem()
{
    auto moves = game.All<AutoCollectActionScore>();
    std::erase_if(moves, [](GameEntity move) { return move.Is<SubsetRidadAutoCollectMove>(); });
    const auto best = *std::ranges::max_element(moves, {}, [](GameEntity move) { return move.Get<AutoCollectActionScore>().value; });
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
