#pragma once

#include "Features/Contexts.h"

// Cassino's part in the turn: the player ends it with a button, and builds are marked and released.

void ForgetChoiceSystem();
void OfferDiscardSystem(GameEntity dropped);
void DiscardOrBuildSystem(GameEntity choice);
void ReleaseCapturedBuildSystem(GameEntity card);
void ReleaseBuildSystem(GameEntity remover);
