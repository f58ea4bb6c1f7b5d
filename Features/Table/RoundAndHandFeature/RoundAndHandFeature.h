#pragma once

#include "Features/Contexts.h"

/// Counts the rounds of a game and the hands of a round.
struct RoundAndHandFeature : Feature {
    RoundAndHandFeature();
};
