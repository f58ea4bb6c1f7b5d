#pragma once

#include "Features/Contexts.h"

/// Chooses the computer's moves in Cassino. The computer captures cards, but never makes a build.
struct CassinoBotActionFeature : Feature {
    CassinoBotActionFeature();
};
