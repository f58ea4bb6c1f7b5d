#pragma once

#include "Features/Contexts.h"

/// Publishes whether the internet can be reached.
struct LifeCycleFeature : Feature {
    LifeCycleFeature();
};
