#pragma once

#include "Features/Contexts.h"

/// Turns what happens in the game into sounds.
struct SoundFeature : Feature {
    SoundFeature();
};
