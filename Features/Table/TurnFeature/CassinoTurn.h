#pragma once

#include "Features/Contexts.h"

// Cassino's part in the turn: the player ends it with a button, and builds are marked and released.

void CreateChangeTurnWithDrop_CassinoSystem();
void RemoveCassinodiscardWhenTurnSystem();
void CreateCassinoDiscardableWhenDropSystem(GameEntity dropped);
void DiscardOrBuildSystem(GameEntity choice);
void CreateCassinoBuildRemoverWhenWonByPlayerSystem(GameEntity card);
void RemoveCassinoBuildSystem(GameEntity remover);
