#pragma once

#include "Features/Contexts.h"

/// Passes the turn after drops, captures and new hands.
struct TurnFeature : Feature {
    TurnFeature();
};
