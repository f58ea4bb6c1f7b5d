#pragma once

#include "Features/Contexts.h"

/// Captures for the local player when the dropped card leaves no doubt, and says so when it does.
struct AutoCollectFeature : Feature {
    AutoCollectFeature();
};

// MoveSearch.cpp looks for what the dropped card can take. If there is one way, the robot chooses it; if there are none or several,
// it tells the player.

/// Charbarg.
void CollectOnlyMove(GameEntity dropped);
/// Ridad and Cassino. Of several ways the robot takes the best, unless that leaves the rival a sweep. Whether to build in Cassino is
/// the player's choice.
void CollectBestMove(GameEntity dropped);
/// In Ridad and Cassino the robot speaks at once about a dropped face card that can take nothing or has several ways, and about no
/// other card.
void ReportFaceCardOptionsSystem(GameEntity dropped);
