#pragma once

#include "Features/Contexts.h"

/// Players meet only if their versions play the same variant of the game.
struct GameVariantFeature : Feature {
    GameVariantFeature();
};
