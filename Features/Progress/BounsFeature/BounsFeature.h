#pragma once

#include "Features/Contexts.h"

/// Keeps the bonuses for the coming match, and their tokens.
struct BounsFeature : Feature {
    BounsFeature();
};
