#pragma once

#include "Features/Contexts.h"

/// Shows ads. There is no ad network yet, so no ad is ever available.
struct AdFeature : Feature {
    AdFeature();
};
