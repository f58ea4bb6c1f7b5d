#pragma once

#include "Features/Contexts.h"

/// Keeps on the back-end entity what the current back end has sent, so that no feature needs to know which that is.
struct BackendFeature : Feature {
    BackendFeature();
};
