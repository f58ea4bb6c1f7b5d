#pragma once

#include "Features/Contexts.h"

/// Captures for the local player when the dropped card leaves no doubt, and says so when it does.
struct AutoCollectFeature : Feature {
    AutoCollectFeature();
};

// MoveSearch.cpp: what the dropped card can take. One way is chosen for the player; of none or several he is told.

void SearchInCharbarg(GameEntity dropped);
/// Ridad and Cassino. Among several ways it knows the best, unless that leaves too much to the rival. Whether to build in Cassino
/// is the player's choice.
void SearchForBest(GameEntity dropped);
/// In Ridad and Cassino the player hears of a face card at once, unless there is one way. Of others he hears nothing.
void TellOfFaceCardSystem(GameEntity dropped);
