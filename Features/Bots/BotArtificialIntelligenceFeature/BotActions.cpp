/*
 * Resolves the card ids stored in a move to the cards now in hand and on the table, and reads or
 * changes the move's value. `CardsToTake` and `CardsToLeave` split the table between them through
 * `IsTaken`, so each table card is in exactly one of the two results.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"

#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>

static bool IsTaken(GameEntity card, GameEntity move)
{
    // A move without an id list captures nothing, so each card counts as not taken.
    const auto& takenIds = move.Get<BotActionData>().CardIdsToChose;
    return takenIds && std::ranges::count(*takenIds, Cards::IdOf(card)) > 0;
}

namespace BotActions {

void DestroyListedMoves()
{
    for (const auto move : game.All<BotActionData>())
        move.Destroy();
}

GameEntity CardToDrop(GameEntity move)
{
    const auto hands = game.All<InHandCard>();
    const auto found = std::ranges::find(hands, move.Get<BotActionData>().CardIdToDrop, Cards::IdOf);
    return found == hands.end() ? GameEntity() : *found;
}

std::vector<GameEntity> CardsToTake(GameEntity move)
{
    auto cards = Cards::OnTable();
    std::erase_if(cards, [&](GameEntity card) { return !IsTaken(card, move); });
    return cards;
}

std::vector<GameEntity> CardsToLeave(GameEntity move)
{
    auto cards = Cards::OnTable();
    std::erase_if(cards, [&](GameEntity card) { return IsTaken(card, move); });
    return cards;
}

float WorthOf(GameEntity move)
{
    return move.Get<ActionValue>().Value;
}

// The move must already have an `ActionValue`, because the new value is computed from the old one.
void AddValue(GameEntity move, float change)
{
    move.Replace<ActionValue>(WorthOf(move) + change);
}

void LogRiskOfSweep(const QString& point, GameEntity card)
{
    const auto name = Cards::Describe(card).replace(" ", "of ");
    DebugService::LogError("----CHEAT POINT" + point + "---- wont drop " + name + " cause it gives soor");
}

} // namespace BotActions
