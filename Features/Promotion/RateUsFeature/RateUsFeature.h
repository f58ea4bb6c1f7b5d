#pragma once

#include "Features/Contexts.h"

/// Remembers that the player has rated the game.
struct RateUsFeature : Feature {
    RateUsFeature();
};
