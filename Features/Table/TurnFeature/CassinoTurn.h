#pragma once

#include "Features/Contexts.h"

// The systems for Cassino's builds, and for the buttons with which the player can end a turn.

void ForgetChoiceSystem();
void OfferDiscardSystem(GameEntity dropped);
void DiscardOrBuildSystem(GameEntity choice);
void ReleaseCapturedBuildSystem(GameEntity card);
void ReleaseBuildSystem(GameEntity remover);
