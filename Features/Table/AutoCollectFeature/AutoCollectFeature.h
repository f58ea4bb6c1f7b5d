#pragma once

#include "Features/Contexts.h"

/// Captures for the local player when the dropped card leaves no doubt, and says so when it does.
struct AutoCollectFeature : Feature {
    AutoCollectFeature();
};

// MoveSearch.cpp

/// Looks for what the dropped card can take. One way is chosen for the player; of none or several he is told.
void SearchInCharbarg(GameEntity dropped);
/// Keeps the ways until the best is chosen.
void OperateAutoMultiCollectWithTimerForRidadSystem(GameEntity dropped);
/// Only ever tells of face cards.
void OperateAutoMultiCollectWithTimerForCassinoSystem(GameEntity dropped);

// BestMove.cpp
void RemoveSubsetRidadAutoMoveActionSystem(const std::vector<GameEntity>& moves);
void CalculateBotMoveActionSystem(CoreEntity mode);
void AddChosenForCollectInBestMoveActionsCardsSystem();
void RemoveRidadAutoCollectMoveWhenTurnSystem();
