#pragma once

#include "Features/Contexts.h"

/// Turns every way of starting a match into one.
struct StartGameFeature : Feature {
    StartGameFeature();
};
