#pragma once

#include "Features/Contexts.h"

/// The player's rating in the current season.
struct MMRS5 {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// On the `MMRS5` entity: the rating at the start of the current or last match. Only exists if that match is rated.
struct PreviousMMR {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    int value = 0;
};

/// A request to change the seasonal rating by `value`.
struct MMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// Marks an `MMRUpdater` or `WeeklyMMRUpdater` entity that refunds the penalty for closing the application. The penalty was deducted in
/// advance, at the start of the match, so the refund doesn't count as a gain.
struct PenaltyRefund {
    using Kind = Core<>;
};

/// The player has been informed that no back end has saved the rating yet.
struct UnsavedRatingReported {
    using Kind = Core<Unique>;
};

/// The player's ratings in the four previous seasons, one component for each season, latest first.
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
