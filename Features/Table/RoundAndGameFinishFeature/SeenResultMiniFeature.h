#pragma once

#include "Features/Contexts.h"

/// Both clients mark the result in the room, and leave once both marks are there.
struct SeenResultMiniFeature : Feature {
    SeenResultMiniFeature();
};
