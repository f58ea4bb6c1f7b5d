#pragma once

#include "Features/Contexts.h"

/// Plays the computer's moves, with human-like pauses. In Charbarg, this feature also chooses the moves. In Ridad and Cassino, other
/// features choose them.
struct BotArtificialIntelligenceFeature : Feature {
    BotArtificialIntelligenceFeature();
};

// Lists the computer's possible moves in Charbarg. Defined in `CharbargMoves.cpp`.
void CreateAllBotActionsWithBotTurnSystem(GameEntity seat);

// Systems that rate the moves in Charbarg, mainly the captures. Defined in `CharbargCaptures.cpp`.
void ChangeClubValueSystem();
void AddPositiveActionValuesToBotActionsSystem(GameEntity move);
void AddSoorPositiveActionValueToBotActionDataSystem(GameEntity move);
void AddSoorNegativeActionValuesToBotActionsSystem(GameEntity move);
void AddEarlyJackNegativeOrPositiveActionValuesToBotActionsSystem(GameEntity move);
void AddNegativeActionValueToSimilarBotActionsSystem(const std::vector<GameEntity>& moves);
void AddPictureNegativeActionValueOnLastRoundToBotActionDataSystem(GameEntity move);

// Systems that rate the moves in Charbarg that capture nothing. Defined in `CharbargDrops.cpp`.
void AddNegativeActionValuesToBotActionsWithNullListAccordingToDroppingCardValueSystem(GameEntity move);
void AddSoorNegativeActionValuesToBotActionsWithNullListSystem(GameEntity move);
void AddNegativeOrPositiveActionValuesToBotActionsWithNullListAccordingToOpponentHandOpportunitiesSystem(GameEntity move);

// Systems that choose the move with the highest rating and play it, with human-like pauses. Defined in `TakeAction.cpp`.
void CreateTakeActionWithBotActionDataSystem();
void AddTimerToBotActionDataSystem(GameEntity move);
void DropBotActionDataFirstCardWithTimerSystem(GameEntity move);
void AddChosenToCardsWithBotActionDataSecondTimerSystem(GameEntity move);
void DestroyBotActionDatasWithActionCollectHappenedSystem();
