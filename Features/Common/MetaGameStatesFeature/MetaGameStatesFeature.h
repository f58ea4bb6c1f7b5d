#pragma once

#include "Features/Contexts.h"

/// Keeps whether the menu or a score screen is shown, and what the player is doing.
struct MetaGameStatesFeature : Feature {
    MetaGameStatesFeature();
};
