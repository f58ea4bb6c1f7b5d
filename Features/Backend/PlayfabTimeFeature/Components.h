#pragma once

#include "Features/Contexts.h"

/// Asks the server for its time.
struct GetPlayfabTime {
    using Kind = Core<>;
};
