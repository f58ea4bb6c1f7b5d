#pragma once

#include "Features/Contexts.h"

/// Ends rounds and games, and names the winner.
struct RoundAndGameFinishFeature : Feature {
    RoundAndGameFinishFeature();
};
