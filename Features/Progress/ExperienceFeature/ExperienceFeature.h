#pragma once

#include "Features/Contexts.h"

/// Turns online games into experience, and experience into levels.
struct ExperienceFeature : Feature {
    ExperienceFeature();
};
