#pragma once

#include "Features/Contexts.h"

/// Decides which seat is the local player's.
struct SelfFeature : Feature {
    SelfFeature();
};
