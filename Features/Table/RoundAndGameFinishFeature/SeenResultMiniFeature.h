#pragma once

#include "Features/Contexts.h"

/// Disconnects from the room when both players have seen the result. Each client records this in the room's properties.
struct SeenResultMiniFeature : Feature {
    SeenResultMiniFeature();
};
