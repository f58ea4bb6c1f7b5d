/*
 * Turns taps and requests into `ChosenForCollect` marks, whose changes set off the capture
 * systems. The marks are taken off again when a card is won, and any left over are cleared when a
 * turn starts, so that no selection carries over to the next move.
 */
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

void AddOrRemoveChosenForCollectToCardWithClickedSystem(GameEntity card)
{
    // The turn is checked first, so a player who taps out of turn gets this warning even if no
    // card has been dropped.
    if (!Seats::IsLocalInTurn())
        game.Create<ItsNotYourTurnWarning>();
    else if (!game.Has<DroppedCard>())
        game.Create<DropACardBeforeChosingTableCardsWarning>();
    else
        card.Set<ChosenForCollect>(!card.Is<ChosenForCollect>());
}

void AddChosenForCollectToCardWithShouldGetChosenForCollectAtProperFrameSystem(const std::vector<GameEntity>& cards)
{
    for (const auto card : cards) {
        card.Set<ChosenForCollect>();
        // The request is used up here, so the same card can be requested again later.
        card.Remove<ShouldGetChosenForCollectOnProperFrame>();
    }
    DebugService::Log(QString("isTakeThisAction_%1").arg(cards.size()));
}

void RemoveAtTableAndChosenWithWonSystem(GameEntity card)
{
    card.Remove<ChosenForCollect>();
    card.Remove<AtTableCard>();
}

void RemoveChosenWithTurnSystem()
{
    for (const auto card : game.All<ChosenForCollect>())
        card.Remove<ChosenForCollect>();
    for (const auto card : game.All<Collected>())
        card.Remove<Collected>();
    for (const auto card : game.All<RidadBotChosenForCollect>())
        card.Remove<RidadBotChosenForCollect>();
}
