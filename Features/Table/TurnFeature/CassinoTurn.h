#pragma once

#include "Features/Contexts.h"

// The systems for Cassino, in which the player ends a turn with a button and can make builds.

void ForgetChoiceSystem();
void OfferDiscardSystem(GameEntity dropped);
void DiscardOrBuildSystem(GameEntity choice);
void ReleaseCapturedBuildSystem(GameEntity card);
void ReleaseBuildSystem(GameEntity remover);
