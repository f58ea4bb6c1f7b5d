#pragma once

#include "Features/Contexts.h"

/// Plays the sounds for events in the game.
struct SoundFeature : Feature {
    SoundFeature();
};
