/*
 * Looks up the cards that a bot's possible move refers to by their ids, and keeps the move's
 * value, to which callers can add step by step.
 */
#include "Features/BotArtificialIntelligenceFeature/BotActions.h"

#include "Features/BotArtificialIntelligenceFeature/Components.h"
#include "Features/CardsFeature/Cards.h"
#include "Features/SharedServices/DebugService.h"

namespace BotActions {

GameEntity CardToDrop(GameEntity move)
{
    return Cards::WithId(move.Get<BotActionData>().CardIdToDrop);
}

std::vector<GameEntity> CardsToTake(GameEntity move)
{
    std::vector<GameEntity> cards;
    // A move without ids takes no cards, and the result is empty. Ids without a matching card are
    // skipped.
    if (const auto& ids = move.Get<BotActionData>().CardIdsToChose)
        for (const auto id : *ids)
            if (const auto card = Cards::WithId(id))
                cards.push_back(card);
    return cards;
}

float ValueOf(GameEntity move)
{
    return move.Get<ActionValue>().Value;
}

void AddValue(GameEntity move, float more)
{
    // Adds to the earlier value: 2.5 and then -1 give 1.5.
    move.Replace<ActionValue>(ValueOf(move) + more);
}

void LogRefusal(const QString& point, GameEntity card)
{
    const auto name = Cards::Describe(card).replace(" ", "of ");
    DebugService::LogError("----CHEAT POINT" + point + "---- wont drop " + name + " cause it gives soor");
}

} // namespace BotActions
