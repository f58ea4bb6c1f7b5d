#pragma once

#include "Features/Contexts.h"

/// The number with which the title data requests a report of the player's profile.
struct SendProfileToFireBase {
    using Kind = Core<Unique>;
    int value = 0;
};
