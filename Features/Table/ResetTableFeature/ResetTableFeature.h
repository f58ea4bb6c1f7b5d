#pragma once

#include "Features/Contexts.h"

/// Clears the table after a round and tears a game down after its end.
struct ResetTableFeature : Feature {
    ResetTableFeature();
};
