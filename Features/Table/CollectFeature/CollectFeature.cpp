/*
 * Connects the capture systems to the events that start them. A tap toggles `ChosenForCollect`,
 * and that change runs the check of the current game. A capture adds `WonByPlayerCard`, which in
 * turn takes the card off the table, records the last collector and updates the counts. Cards that
 * clear the table go through a countdown instead and join the same path once they are won.
 */
#include "Features/Table/CollectFeature/CollectFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<CollectFeature> registration;

// The dropped card can lie on the table too, so it is ruled out separately: a player can't select
// it for its own capture.
static bool IsTappedTableCard(GameEntity card)
{
    return card.Is<Clicked>() && card.Has<AtTableCard>() && !card.Has<DroppedCard>() && game.Is<PossibleToPick>();
}

/// Returns whether the current game is `Type` and a card has been dropped, so that table cards can be selected. Always returns false:
///
/// - in matches on the room server, which don't use `DroppedCard`
/// - while cards are marked with `RidadBotChosenForCollect`, because a separate system captures them
template <TypeOfGame Type>
static bool IsChoiceIn(GameEntity)
{
    return GameModes::CurrentGame() == Type && game.Has<DroppedCard>() && game.Count<RidadBotChosenForCollect>() == 0;
}

// Needs the mark whose absence `IsChoiceIn` demands, so a single drop isn't captured both by the
// player's selection and by the computer's.
static bool IsChosenByComputer(GameEntity card)
{
    return GameModes::CurrentGame() != TypeOfGame::Charbarg && game.Has<DroppedCard>() && card.Is<RidadBotChosenForCollect>();
}

CollectFeature::CollectFeature() : Feature("CollectFeature")
{
    using ChoiceChange = Changed<ChosenForCollect>;

    React<Added<Clicked>, AddOrRemoveChosenForCollectToCardWithClickedSystem>(IsTappedTableCard);
    React<Added<ShouldGetChosenForCollectOnProperFrame>, AddChosenForCollectToCardWithShouldGetChosenForCollectAtProperFrameSystem>();
    React<ChoiceChange, AddWonByPlayerToCardWithChosenForCollectSystem>(IsChoiceIn<TypeOfGame::Charbarg>);
    React<ChoiceChange, AddRidadWonByPlayerToCardWithChosenForCollectSystem>(IsChoiceIn<TypeOfGame::Ridad>);
    // In Cassino, a new selection captures nothing by itself. It spreads to the whole build and
    // refreshes the collect and build offers, and the capture waits for `CassionoChangeTurn`.
    React<ChoiceChange, AddChosenForCollectToAllSameCassinoBuildSystem>(IsChoiceIn<TypeOfGame::Cassino>);
    React<ChoiceChange, CreateCassinoCollectableWhenChosenForCollectSystem>(IsChoiceIn<TypeOfGame::Cassino>);
    React<Added<CassionoChangeTurn>, AddWonByPlayerToCardWhenCassinoChangeTunSystem>();
    React<ChoiceChange, CreateCassinoBuildableWhenChosenForCollectSystem>(IsChoiceIn<TypeOfGame::Cassino>);
    // The trigger is a change of `ChosenForCollect`, so adding `RidadBotChosenForCollect` alone
    // doesn't start the capture.
    React<ChoiceChange, AddRidadBotWonByPlayerToCardWithChosenForCollectSystem>(IsChosenByComputer);
    React<Added<DroppedCard>, CreateClearTableWithJackWithDropSystem>();
    React<Added<DroppedCard>, CreateClearTableWithD7WithDropInRidadSystem>();
    // The filter limits the timer events to the countdowns of pending table clears.
    React<Added<DecreasingTimer>, AddWonByPlayerToCardWithCleareTableWithJackTimerSystem>(Expired<ClearTableWithJack>);
    React<Added<WonByPlayerCard>, RemoveAtTableAndChosenWithWonSystem>();
    React<Added<Turn>, RemoveChosenWithTurnSystem>();
    React<Added<WonByPlayerCard>, CreateAndUpdateLastCollectorSystem>();
    React<Added<StartNewHand>, ClearTableWithStartNewHandOnLastHandSystem>();
    React<Added<WonByPlayerCard>, UpdateCollectedCardNumWhenWonByPlayerSystem>();
}
