#pragma once

#include "Features/Contexts.h"

/// In matches against the computer: lets the player select table cards, and captures them by the rules of the current game. In all
/// matches: counts the cards that each player has won.
struct CollectFeature : Feature {
    CollectFeature();
};

// Defined in Choosing.cpp:
void AddOrRemoveChosenForCollectToCardWithClickedSystem(GameEntity card);
void AddChosenForCollectToCardWithShouldGetChosenForCollectAtProperFrameSystem(const std::vector<GameEntity>& cards);
void RemoveAtTableAndChosenWithWonSystem(GameEntity card);
void RemoveChosenWithTurnSystem();

// Defined in Capture.cpp:
void AddWonByPlayerToCardWithChosenForCollectSystem();
void AddRidadWonByPlayerToCardWithChosenForCollectSystem();
void AddRidadBotWonByPlayerToCardWithChosenForCollectSystem();

// Defined in CassinoCapture.cpp:
void AddChosenForCollectToAllSameCassinoBuildSystem(GameEntity tapped);
void CreateCassinoCollectableWhenChosenForCollectSystem();
void AddWonByPlayerToCardWhenCassinoChangeTunSystem(GameEntity choice);
void CreateCassinoBuildableWhenChosenForCollectSystem();

// Defined in TableClears.cpp:
void CreateClearTableWithJackWithDropSystem(GameEntity dropped);
void CreateClearTableWithD7WithDropInRidadSystem(GameEntity dropped);
void AddWonByPlayerToCardWithCleareTableWithJackTimerSystem(const std::vector<GameEntity>& timers);
void CreateAndUpdateLastCollectorSystem(GameEntity card);
void ClearTableWithStartNewHandOnLastHandSystem();
void UpdateCollectedCardNumWhenWonByPlayerSystem();
