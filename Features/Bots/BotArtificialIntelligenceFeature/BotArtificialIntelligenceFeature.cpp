/*
 * Connects the systems that play the computer's turn. In Charbarg, a new turn lists the possible
 * moves, each new `BotActionData` passes through the rating systems, and one move is chosen from
 * those with an `ActionValue`. The chosen move waits for a timer, drops its card, waits again,
 * marks the cards to collect and is destroyed after the collection.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"

#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<BotArtificialIntelligenceFeature> registration;

static constexpr auto IsCharbarg = BotMoves::IsPlayed<TypeOfGame::Charbarg>;

static bool IsCapture(GameEntity move)
{
    // Tests whether there is an id list, not what it contains. The game check keeps the rating
    // systems away from the moves of Ridad and Cassino, which `PlayMove` creates with a fixed
    // value.
    return IsCharbarg(move) && move.Get<BotActionData>().CardIdsToChose;
}

static bool IsPlainDrop(GameEntity move)
{
    return IsCharbarg(move) && !move.Get<BotActionData>().CardIdsToChose;
}

static bool IsGoodCapture(GameEntity move)
{
    // The move needs an `ActionValue` before this filter is tested.
    return IsCapture(move) && move.Get<ActionValue>().Value > 0;
}

static bool HasCardToDrop(GameEntity move)
{
    // Both pauses are reported through `DecreasingTimer`. The second condition shuts out a move
    // whose card has already been dropped.
    return Expired<TakeThisAction>(move) && !move.Is<ActionDropHappened>();
}

BotArtificialIntelligenceFeature::BotArtificialIntelligenceFeature() : Feature("BotArtificialIntelligenceFeature")
{
    using NewMove = Added<BotActionData>;

    React<Added<ClubsCollectedThisRound>, ChangeClubValueSystem>(IsCharbarg);
    React<Added<Turn>, CreateAllBotActionsWithBotTurnSystem>(BotMoves::IsComputersTurn<TypeOfGame::Charbarg>);
    // The order matters: some of these systems add to the value that the earlier ones have set, and others replace it.
    React<NewMove, AddPositiveActionValuesToBotActionsSystem>(IsCharbarg);
    React<NewMove, AddSoorPositiveActionValueToBotActionDataSystem>(IsCapture);
    React<NewMove, AddSoorNegativeActionValuesToBotActionsSystem>(IsCapture);
    React<NewMove, AddEarlyJackNegativeOrPositiveActionValuesToBotActionsSystem>(IsCapture);
    React<NewMove, AddNegativeActionValueToSimilarBotActionsSystem>(IsGoodCapture);
    React<NewMove, AddNegativeActionValuesToBotActionsWithNullListAccordingToDroppingCardValueSystem>(IsPlainDrop);
    React<NewMove, AddSoorNegativeActionValuesToBotActionsWithNullListSystem>(IsPlainDrop);
    React<NewMove, AddNegativeOrPositiveActionValuesToBotActionsWithNullListAccordingToOpponentHandOpportunitiesSystem>(IsPlainDrop);
    React<NewMove, AddPictureNegativeActionValueOnLastRoundToBotActionDataSystem>(IsCapture);

    // Has no game filter, because the moves of Ridad and Cassino arrive with their value and skip
    // the rating.
    React<NewMove, CreateTakeActionWithBotActionDataSystem>(Holding<ActionValue>);
    React<Added<TakeThisAction>, AddTimerToBotActionDataSystem>();
    React<Added<DecreasingTimer>, DropBotActionDataFirstCardWithTimerSystem>(HasCardToDrop);
    React<Added<DecreasingTimer>, AddChosenToCardsWithBotActionDataSecondTimerSystem>(Expired<ActionDropHappened>);
    React<Added<ActionCollectHappened>, DestroyBotActionDatasWithActionCollectHappenedSystem>();
}
