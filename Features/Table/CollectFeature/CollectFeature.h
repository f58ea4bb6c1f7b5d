#pragma once

#include "Features/Contexts.h"

/// Lets the player choose table cards and captures them by the rules of the game.
struct CollectFeature : Feature {
    CollectFeature();
};

// Choosing.cpp
void AddOrRemoveChosenForCollectToCardWithClickedSystem(GameEntity card);
void AddChosenForCollectToCardWithShouldGetChosenForCollectAtProperFrameSystem(const std::vector<GameEntity>& cards);
void RemoveAtTableAndChosenWithWonSystem(GameEntity card);
void RemoveChosenWithTurnSystem();

// Capture.cpp
void AddWonByPlayerToCardWithChosenForCollectSystem();
void AddRidadWonByPlayerToCardWithChosenForCollectSystem();
void AddRidadBotWonByPlayerToCardWithChosenForCollectSystem();

// CassinoCapture.cpp
void AddChosenForCollectToAllSameCassinoBuildSystem(GameEntity tapped);
void CreateCassinoCollectableWhenChosenForCollectSystem();
void AddWonByPlayerToCardWhenCassinoChangeTunSystem(GameEntity choice);
void CreateCassinoBuildableWhenChosenForCollectSystem();

// TableClears.cpp
void CreateClearTableWithJackWithDropSystem(GameEntity dropped);
void CreateClearTableWithD7WithDropInRidadSystem(GameEntity dropped);
void AddWonByPlayerToCardWithCleareTableWithJackTimerSystem(const std::vector<GameEntity>& timers);
void CreateAndUpdateLastCollectorSystem(GameEntity card);
void ClearTableWithStartNewHandOnLastHandSystem();
void UpdateCollectedCardNumWhenWonByPlayerSystem();
