#pragma once

#include "Engine/Routine.h"

class AdMobNetwork;

/// Starts AdMob, after asking the player for consent if that is required. Errors are ignored: ads are requested even if this fails.
Routine AdmobInitlize(AdMobNetwork& network);
