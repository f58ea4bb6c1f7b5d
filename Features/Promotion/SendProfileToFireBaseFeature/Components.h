#pragma once

#include "Features/Contexts.h"

/// The back end's setting "SendProfileToFireBase", which asks the application to report the player's profile. Not used yet, because these
/// reports aren't implemented.
struct SendProfileToFireBase {
    using Kind = Core<Unique>;
    int value = 0;
};
