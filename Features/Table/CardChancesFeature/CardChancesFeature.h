#pragma once

#include "Features/Contexts.h"

/// Works out what the opponent may hold from what the local player can know.
struct CardChancesFeature : Feature {
    CardChancesFeature();
};
