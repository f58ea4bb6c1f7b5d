#pragma once

#include "Features/Contexts.h"

/// The number by which the title data asks for a report of the player's profile.
struct SendProfileToFireBase {
    using Kind = Core<Unique>;
    int value = 0;
};
