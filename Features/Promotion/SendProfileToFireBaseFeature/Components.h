#pragma once

#include "Features/Contexts.h"

/// The value of "SendProfileToFireBase" in the title data, which asks the application to report the player's profile. Not used yet,
/// because such reports aren't implemented.
struct SendProfileToFireBase {
    using Kind = Core<Unique>;
    int value = 0;
};
