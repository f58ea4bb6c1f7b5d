#pragma once

#include "Engine/Routine.h"

class AdMobNetwork;

/// Asks the player for consent if it is required, and then starts AdMob. Errors are only logged, because ads are requested in any case.
Routine AdmobInitlize(AdMobNetwork& network);
