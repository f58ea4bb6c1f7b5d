#pragma once

#include "Features/Contexts.h"

/// Controls the robot, which captures cards for the local player if the choice is clear, and reports what it did.
struct AutoCollectFeature : Feature {
    AutoCollectFeature();
};

// Defined in MoveSearch.cpp:

/// In Charbarg: selects the table cards if the dropped card has exactly one possible capture. Otherwise the robot reports that there is
/// none, or that the player must choose.
void CollectOnlyMove(GameEntity dropped);
/// In Ridad and Cassino: makes the most valuable capture. Leaves the choice to the player if a build is also possible, or if the best of
/// several captures isn't clear or would let the opponent sweep the table.
void CollectBestMove(GameEntity dropped);
/// In Ridad and Cassino: makes the robot report at once that a dropped face card has no possible capture, or more than one.
void ReportFaceCardOptionsSystem(GameEntity dropped);
