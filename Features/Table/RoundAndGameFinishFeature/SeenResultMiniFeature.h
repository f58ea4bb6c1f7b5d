#pragma once

#include "Features/Contexts.h"

/// Disconnects from the room after a match. If both players are still connected, this happens when both clients have recorded in the
/// room's properties that they know the result.
struct SeenResultMiniFeature : Feature {
    SeenResultMiniFeature();
};
