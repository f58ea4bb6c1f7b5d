#pragma once

#include "Features/Contexts.h"

/// Counts the player's boxes, and draws and grants the prize of each.
struct LootboxFeature : Feature {
    LootboxFeature();
};
