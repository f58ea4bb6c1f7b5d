#pragma once

#include "Features/Contexts.h"

/// Controls the robot, which captures cards for the local player when the choice is clear.
struct AutoCollectFeature : Feature {
    AutoCollectFeature();
};

// Defined in MoveSearch.cpp:

/// In Charbarg: if exactly one capture is possible, selects its cards. Otherwise shows a message that there is no capture, or that the
/// player must choose one. Does nothing for a Jack, which clears the table without a selection.
void CollectOnlyMove(GameEntity dropped);
/// In Ridad and Cassino: makes the most valuable capture. Leaves some choices to the player, for example if a build is possible, or if the
/// best of several captures might let the opponent sweep the table.
void CollectBestMove(GameEntity dropped);
/// In Ridad and Cassino: when the player drops a face card, shows a message if it can't capture anything, or if several captures are
/// possible. Ignores Jacks in Ridad, which capture without a selection.
void ReportFaceCardOptionsSystem(GameEntity dropped);
