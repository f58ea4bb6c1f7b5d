#pragma once

#include "Features/Contexts.h"

/// Passes the turn after drops, captures and new hands.
struct TurnFeature : Feature {
    TurnFeature();
};

/// The move is over without a capture, or a hand has been dealt.
void PassTurnSoon();
