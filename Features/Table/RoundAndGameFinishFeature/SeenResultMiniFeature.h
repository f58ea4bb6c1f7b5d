#pragma once

#include "Features/Contexts.h"

/// Disconnects from the room after a match. If both players are still connected, the feature first waits until both clients have confirmed
/// the result in the room's properties.
struct SeenResultMiniFeature : Feature {
    SeenResultMiniFeature();
};
