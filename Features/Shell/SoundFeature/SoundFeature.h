#pragma once

#include "Features/Contexts.h"

struct SoundFeature : Feature {
    SoundFeature();
};
