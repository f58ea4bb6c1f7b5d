#pragma once

#include "Features/Contexts.h"

/// The date until which the player is a Plus member.
struct PlusMembershipFeature : Feature {
    PlusMembershipFeature();
};
