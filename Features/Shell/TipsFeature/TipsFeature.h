#pragma once

#include "Features/Contexts.h"

/// Takes the hints for players from the title data.
struct TipsFeature : Feature {
    TipsFeature();
};
