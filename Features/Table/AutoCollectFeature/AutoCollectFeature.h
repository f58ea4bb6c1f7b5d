#pragma once

#include "Features/Contexts.h"

/// Controls the robot, which captures cards for the local player when the choice is clear.
struct AutoCollectFeature : Feature {
    AutoCollectFeature();
};

// Defined in MoveSearch.cpp:

/// In Charbarg: selects the cards to capture if exactly one capture is possible. If there is no capture, or more than one, shows a message
/// instead. Does nothing for a Jack, which clears the table without a selection.
void CollectOnlyMove(GameEntity dropped);
/// In Ridad and Cassino: makes the most valuable capture. Leaves the choice to the player in some cases, for example if the dropped card
/// can be used for a build in Cassino.
void CollectBestMove(GameEntity dropped);
/// In Ridad and Cassino: when the player drops a face card, shows a message if it can't capture anything, or if several captures are
/// possible. Ignores Jacks in Ridad, which capture without a selection.
void ReportFaceCardOptionsSystem(GameEntity dropped);
