#pragma once

#include "Features/Contexts.h"

/// Chooses the computer's moves in Ridad.
struct RidadBotActionFeature : Feature {
    RidadBotActionFeature();
};
