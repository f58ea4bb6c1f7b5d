#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"

/// Lists the computer's possible moves. Dropping a card without a capture is only listed if that card can't capture anything.
void CreateAllBotActionsWithBotTurnSystem(GameEntity seat)
{
    BotActions::DestroyListedMoves();
    for (const auto card : Cards::InHandOf(seat.Get<Player>().PlayerId)) {
        if (!card.Is<PossibleToDrop>())
            continue;
        const auto id = Cards::IdOf(card);
        const auto captures = LegalPicks::CapturesOf(card);
        for (const auto& taken : captures)
            game.Create<BotActionData>(id, Cards::IdsOf(taken));
        if (captures.empty())
            game.Create<BotActionData>(id, std::nullopt);
    }
}
