#pragma once

#include "Features/Contexts.h"

/// Moves the rating of the season with every rated match, finds its league and uploads it.
struct MMRFeature : Feature {
    MMRFeature();
};
