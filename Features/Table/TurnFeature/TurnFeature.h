#pragma once

#include "Features/Contexts.h"

/// In matches against the computer, passes the turn when a move is over and when a new hand begins. In other matches, the room server does
/// so.
struct TurnFeature : Feature {
    TurnFeature();
};

/// Passes the turn after half a second. Used when a move ends without a capture, or when a new hand begins.
void PassTurnSoon();
