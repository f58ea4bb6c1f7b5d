#pragma once

#include "Engine/Routine.h"

class AdMobNetwork;

/// Starts AdMob, after asking the player for consent if that is required. Errors are only logged, because ads are requested in any case.
Routine AdmobInitlize(AdMobNetwork& network);
