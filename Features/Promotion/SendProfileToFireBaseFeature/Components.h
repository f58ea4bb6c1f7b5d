#pragma once

#include "Features/Contexts.h"

/// A request from the title data to report the player's profile. No feature handles it.
struct SendProfileToFireBase {
    using Kind = Core<Unique>;
    int value = 0;
};
