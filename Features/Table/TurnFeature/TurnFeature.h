#pragma once

#include "Features/Contexts.h"

/// Passes the turn in matches against the computer: when a move is over, and when a new hand begins. In other matches, the room server
/// passes the turn.
struct TurnFeature : Feature {
    TurnFeature();
};

/// Passes the turn after half a second. Used when a move ends without a capture, or when a new hand begins.
void PassTurnSoon();
