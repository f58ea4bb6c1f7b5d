#pragma once

#include "Features/Contexts.h"

// Systems for Cassino's builds, and for the buttons that end a turn without a capture.

void ForgetChoiceSystem();
void OfferDiscardSystem(GameEntity dropped);
void DiscardOrBuildSystem(GameEntity choice);
void ReleaseCapturedBuildSystem(GameEntity card);
void ReleaseBuildSystem(GameEntity remover);
