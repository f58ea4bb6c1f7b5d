#pragma once

#include "Features/Contexts.h"

/// The back that the player has chosen for the own cards.
struct MyCardBack {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 0;
};
