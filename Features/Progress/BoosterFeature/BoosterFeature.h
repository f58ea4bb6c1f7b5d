#pragma once

#include "Features/Contexts.h"

/// Reads what a boost costs and how long the player's lasts.
struct BoosterFeature : Feature {
    BoosterFeature();
};
