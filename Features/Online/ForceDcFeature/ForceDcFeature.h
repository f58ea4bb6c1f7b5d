#pragma once

#include "Features/Contexts.h"

/// An opponent who stays silent beyond his time and a last grace loses.
struct ForceDcFeature : Feature {
    ForceDcFeature();
};
