#pragma once

#include "Features/Contexts.h"

/// The balance of gems.
struct GemFeature : Feature {
    GemFeature();
};
