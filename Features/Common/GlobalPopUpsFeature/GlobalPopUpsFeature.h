#pragma once

#include "Features/Contexts.h"

/// Tells the player of missing internet and videos, and lets the room server show the overlay.
struct GlobalPopUpsFeature : Feature {
    GlobalPopUpsFeature();
};
