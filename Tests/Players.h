#pragma once

#include "Features/GameModesFeature/Components.h"

/// Plays offline games without a scene.
namespace Players {

void StartGame(TypeOfGame type);

/// Plays a match against the computer and returns to the menu. `act` is the local player, called every frame.
/// Gives the seat that has won; 0 if there was no end to it.
int PlayMatch(TypeOfGame type, bool (*act)());

/// One touch of the local player, who knows no rules and taps whatever can be tapped. Says whether there was
/// anything to do.
bool TapAsLocal();
/// The same for both seats, without the computer.
bool TapAtRandom();
/// Another computer plays for the local player.
bool LeaveToComputer();

} // namespace Players
