#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"

#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>

static bool IsTaken(GameEntity card, GameEntity move)
{
    const auto& ids = move.Get<BotActionData>().CardIdsToChose;
    return ids && std::ranges::count(*ids, Cards::IdOf(card)) > 0;
}

namespace BotActions {

void ForgetAll()
{
    for (const auto move : game.All<BotActionData>())
        move.Destroy();
}

GameEntity CardToDrop(GameEntity move)
{
    const auto cards = game.All<InHandCard>();
    const auto found = std::ranges::find(cards, move.Get<BotActionData>().CardIdToDrop, Cards::IdOf);
    return found == cards.end() ? GameEntity() : *found;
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

void AddValue(GameEntity move, float more)
{
    move.Replace<ActionValue>(WorthOf(move) + more);
}

void LogRefusal(const QString& point, GameEntity card)
{
    const auto name = Cards::Describe(card).replace(" ", "of ");
    DebugService::LogError("----CHEAT POINT" + point + "---- wont drop " + name + " cause it gives soor");
}

} // namespace BotActions
