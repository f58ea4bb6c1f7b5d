#pragma once

#include "Features/Contexts.h"

/// The player's rating in this season.
struct MMRS5 {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// On the `MMRS5` entity: the rating with which the current match was started, if it is a rated one.
struct PreviousMMR {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    int value = 0;
};

/// Asks that the rating of the season change by so much.
struct MMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// On the same entity as a change of either rating: it only refunds the penalty for leaving, which is no gain.
struct PenaltyRefund {
    using Kind = Core<>;
};

/// No back end has the rating yet, and the player knows.
struct UnsavedRatingReported {
    using Kind = Core<Unique>;
};

/// The ratings of earlier seasons, from the last back to the first.
struct MMRS4 {
    using Kind = Core<Unique>;
    int value = 0;
};
struct MMRS3 {
    using Kind = Core<Unique>;
    int value = 0;
};
struct NewMMR {
    using Kind = Core<Unique>;
    int value = 0;
};
struct OldMMR {
    using Kind = Core<Unique>;
    int value = 0;
};
