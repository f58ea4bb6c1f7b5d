#pragma once

#include "Features/Contexts.h"

/// Asks that the rating of the season change by so much.
struct MMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// Changed ratings are uploaded when the countdown beside it is over.
struct SendDataToPlayFab {
    using Kind = Core<Unique>;
};
