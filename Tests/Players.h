#pragma once

#include "Features/GameModesFeature/Components.h"

/// Plays offline games without a scene, for both seats.
namespace Players {

void StartGame(TypeOfGame type);

/// One touch of the player in turn, who knows no rules and taps whatever can be tapped. Says whether there
/// was anything to do.
bool TapAtRandom();

} // namespace Players
