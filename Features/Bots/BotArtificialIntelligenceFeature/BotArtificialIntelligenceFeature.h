#pragma once

#include "Features/Contexts.h"

/// Plays the seats of the computer. Charbarg's moves are listed and weighed here; Ridad and Cassino hand
/// over the one they have chosen. Then the move is made, with pauses as a person would need them.
struct BotArtificialIntelligenceFeature : Feature {
    BotArtificialIntelligenceFeature();
};

// CharbargMoves.cpp
void CreateAllBotActionsWithBotTurnSystem(GameEntity seat);

// CharbargCaptures.cpp
void ChangeClubValueSystem();
void AddPositiveActionValuesToBotActionsSystem(GameEntity move);
void AddSoorPositiveActionValueToBotActionDataSystem(GameEntity move);
void AddSoorNegativeActionValuesToBotActionsSystem(GameEntity move);
void AddEarlyJackNegativeOrPositiveActionValuesToBotActionsSystem(GameEntity move);
void AddNegativeActionValueToSimilarBotActionsSystem(const std::vector<GameEntity>& moves);
void AddPictureNegativeActionValueOnLastRoundToBotActionDataSystem(GameEntity move);

// CharbargDrops.cpp
void AddNegativeActionValuesToBotActionsWithNullListAccordingToDroppingCardValueSystem(GameEntity move);
void AddSoorNegativeActionValuesToBotActionsWithNullListSystem(GameEntity move);
void AddNegativeOrPositiveActionValuesToBotActionsWithNullListAccordingToOpponentHandOpportunitiesSystem(GameEntity move);

// TakeAction.cpp
void CreateTakeActionWithBotActionDataSystem();
void AddTimerToBotActionDataSystem(GameEntity move);
void DropBotActionDataFirstCardWithTimerSystem(GameEntity move);
void AddChosenToCardsWithBotActionDataSecondTimerSystem(GameEntity move);
void DestroyBotActionDatasWithActionCollectHappenedSystem();
