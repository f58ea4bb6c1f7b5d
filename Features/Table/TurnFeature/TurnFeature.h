#pragma once

#include "Features/Contexts.h"

/// Passes the turn after a move and at the start of a new hand. In matches against a person, the room server passes the turn instead.
struct TurnFeature : Feature {
    TurnFeature();
};

/// Passes the turn after half a second. Used when a move ends without a capture, or when a new hand begins.
void PassTurnSoon();
