#pragma once

#include "Features/Contexts.h"

/// At a standard table the next round begins by itself.
struct NextMatchCountDownFeature : Feature {
    NextMatchCountDownFeature();
};
