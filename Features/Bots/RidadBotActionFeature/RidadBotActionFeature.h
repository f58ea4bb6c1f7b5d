/*
 * Declares a feature that adds only a constructor to `Feature`.
 */
#pragma once

#include "Features/Contexts.h"

struct RidadBotActionFeature : Feature {
    RidadBotActionFeature();
};
