#pragma once

#include "Features/Contexts.h"

/// Chooses the bundle on sale and hands out what is in it.
struct BundlesFeature : Feature {
    BundlesFeature();
};
