#pragma once

#include "Features/Contexts.h"

/// Puts a dropped card on the table and closes the hand up.
struct DroppingFeature : Feature {
    DroppingFeature();
};
