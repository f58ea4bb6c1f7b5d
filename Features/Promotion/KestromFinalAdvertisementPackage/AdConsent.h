#pragma once

#include "Engine/Routine.h"

class AdMobNetwork;

/// Asks the player for consent where it is required, then starts the network. It ends the same way whatever comes of that:
/// ads are tried.
Routine AdmobInitlize(AdMobNetwork& network);
