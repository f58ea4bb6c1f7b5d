#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

using namespace BotActions;

static constexpr float secondsBeforeStep = 0.7f;
static constexpr float secondsAtRoundStart = 1.5f;

static void LogMoves(const std::vector<GameEntity>& movesFromBest)
{
    constexpr auto headingOfFirstMove = "Will take this action";
    DebugService::Log("these are the bot action options");
    DebugService::LogError(headingOfFirstMove);
    for (const auto move : movesFromBest) {
        QString taken;
        for (const auto card : CardsToTake(move))
            taken += Cards::Describe(card) + "_";
        const auto isPlainDrop = !move.Get<BotActionData>().CardIdsToChose;
        DebugService::Log("Drop: " + Cards::Describe(CardToDrop(move)) + " Collect: " + (isPlainDrop ? "Nothing To Collect" : taken));
    }
}

void CreateTakeActionWithBotActionDataSystem()
{
    auto movesFromBest = game.All<BotActionData, ActionValue>();
    std::ranges::stable_sort(movesFromBest, std::greater(), WorthOf);
    if (GameController::instance().IsDebugMode)
        LogMoves(movesFromBest);
    movesFromBest.front().Set<TakeThisAction>();
}

/// Starts the pause before the move. The pause is longer at the start of a round, when a person would first look at the new cards.
void AddTimerToBotActionDataSystem(GameEntity move)
{
    const auto* hand = game.Find<CurrentRoundHand>();
    const auto areHandsFull = game.Count<InHandCard>() == Cards::CountInFullHands;
    const auto isRoundStart = hand && hand->Value == 1 && areHandsFull;
    move.Replace<DecreasingTimer>(isRoundStart ? secondsAtRoundStart : secondsBeforeStep);
}

/// Returns whether a second step follows after the drop, in which the computer can select cards to capture. In Charbarg and Ridad, a Jack
/// captures cards without this step.
static bool IsCollectStepLeft(GameEntity move, GameEntity dropped)
{
    const auto isCapture = move.Get<BotActionData>().CardIdsToChose.has_value();
    const auto clearsTable = Cards::RankOf(dropped) == Cards::Jack && GameModes::CurrentGame() != TypeOfGame::Cassino;
    return isCapture && !clearsTable;
}

void DropBotActionDataFirstCardWithTimerSystem(GameEntity move)
{
    const auto card = CardToDrop(move);
    const auto isNobodyInTurn = Seats::IdInTurn() == 0;
    if (!card || isNobodyInTurn)
        return;
    card.Replace<ShouldGetDroppedOnProperFrame>(Seats::IdInTurn());
    if (IsCollectStepLeft(move, card))
        move.Replace<DecreasingTimer>(secondsBeforeStep).Set<ActionDropHappened>();
    else
        move.Remove<DecreasingTimer>().Set<ActionCollectHappened>();
}

/// Returns whether the computer must end its turn explicitly. This is the case in Cassino if the computer doesn't use a possible capture.
/// The turn then doesn't end automatically, and the dropped card still has `DroppedCard`.
static bool MustEndTurnWithoutCapture(const BotActionData& action)
{
    const auto isDiscardInCassino = GameModes::CurrentGame() == TypeOfGame::Cassino && action.CardIdsToChose->empty();
    if (!isDiscardInCassino)
        return false;
    const auto dropped = Cards::Dropped();
    return dropped && Cards::IdOf(dropped) == action.CardIdToDrop;
}

void AddChosenToCardsWithBotActionDataSecondTimerSystem(GameEntity move)
{
    move.Remove<DecreasingTimer>();
    for (const auto card : CardsToTake(move))
        card.Set<ShouldGetChosenForCollectOnProperFrame>();
    if (MustEndTurnWithoutCapture(move.Get<BotActionData>()))
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Discard);
    move.Set<ActionCollectHappened>();
}

void DestroyBotActionDatasWithActionCollectHappenedSystem()
{
    DestroyListedMoves();
}
