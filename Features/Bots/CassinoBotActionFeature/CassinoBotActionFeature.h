#pragma once

#include "Features/Contexts.h"

/// Chooses the computer's moves in Cassino. It takes cards but never builds.
struct CassinoBotActionFeature : Feature {
    CassinoBotActionFeature();
};
