#pragma once

#include "Features/Contexts.h"

/// A game starts.
struct StartGame {
    using Kind = Game<AnyEvent>;
};
