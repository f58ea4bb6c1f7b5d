#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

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

std::vector<BotMove> FullAdder(GameEntity dropCard, const std::vector<GameEntity>& table)
{
    std::vector<BotMove> moves;
    for (const auto& taken : MathService::ChoicesOfGroups(table, Cards::RankOf(dropCard)))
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
