#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"

using CardSets = std::vector<std::vector<GameEntity>>;

/// A Jack takes all that it can at once, a Queen or King one of its own.
static CardSets TakenByFaceCard(int rank, const std::vector<GameEntity>& table)
{
    CardSets sets;
    for (const auto card : table)
        if (rank == Cards::Jack && Cards::RankOf(card) <= Cards::Jack) {
            sets.resize(1);
            sets.front().push_back(card);
        } else if (Cards::RankOf(card) == rank)
            sets.push_back({card});
    return sets;
}

/// Who can take something must.
void CreateAllBotActionsWithBotTurnSystem(GameEntity seat)
{
    BotActions::ForgetAll();
    const auto table = Cards::OnTable();
    for (const auto card : Cards::InHandOf(seat.Get<Player>().PlayerId)) {
        if (!card.Is<PossibleToDrop>())
            continue;
        const auto id = card.Get<CardId>().Id;
        const auto rank = Cards::RankOf(card);
        const auto captures = rank <= 10 ? MathService::Combinations(table, 11 - rank) : TakenByFaceCard(rank, table);
        for (const auto& taken : captures)
            game.Create<BotActionData>(id, Cards::IdsOf(taken));
        if (captures.empty())
            game.Create<BotActionData>(id, std::nullopt);
    }
}
