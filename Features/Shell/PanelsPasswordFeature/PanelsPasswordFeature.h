#pragma once

#include "Features/Contexts.h"

/// Keeps the passcode of the player, until an administrator resets it.
struct PanelsPasswordFeature : Feature {
    PanelsPasswordFeature();
};
