#pragma once

#include "Features/Contexts.h"

/// Disconnects from the room when both players have seen the result. Each client records in the room's properties that its player has seen
/// it.
struct SeenResultMiniFeature : Feature {
    SeenResultMiniFeature();
};
