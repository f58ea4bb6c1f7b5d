#pragma once

#include "Features/Contexts.h"

/// Recognises captures that leave the table empty.
struct SoorsFeature : Feature {
    SoorsFeature();
};
