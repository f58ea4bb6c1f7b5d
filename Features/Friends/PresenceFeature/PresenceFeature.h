#pragma once

#include "Features/Contexts.h"

/// Follows who of the friends and of the group is there.
struct PresenceFeature : Feature {
    PresenceFeature();
};
