#pragma once

#include "Features/Contexts.h"

/// The moments at which the game wants an ad.
struct AdFeature : Feature {
    AdFeature();
};
