#pragma once

#include "Features/Contexts.h"

/// Reads from the title data what is new in this version and in the next.
struct PatchNotesAndForceUpdateFeature : Feature {
    PatchNotesAndForceUpdateFeature();
};
