#pragma once

#include "Features/Contexts.h"

/// Passes the turn after drops, captures and new hands.
struct TurnFeature : Feature {
    TurnFeature();
};

/// Passes the turn after half a second. Used when a move ends without a capture, or when a new hand begins.
void PassTurnSoon();
