#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The player's rating in the current week.
struct WeeklyMMR {
    using Kind = Core<Unique>;
    int value = 0;
};

/// On the `WeeklyMMR` entity: the rating at the start of the current or last match. Only exists if that match is rated.
struct WeeklyMMrBeforeGameStart {
    using Kind = Core<>;
    int value = 0;
};

/// The number of the week to which the rating in `WeeklyMMR` belongs. Updated whenever the server's time is received.
struct RatingWeek {
    using Kind = Core<Unique>;
    int value = 0;
};

/// A request to change the weekly rating by `value`.
struct WeeklyMMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// Despite its name, this keeps the player's bonuses, such as `DoubleMMRBouns`, active for the next match. Set if the player gained very
/// few points in this match.
struct DeactivateBonusInMatch {
    using Kind = Game<Unique>;
};

/// The player's rank on the weekly leaderboard, from 1.
struct WeeklyMMRPositionOnServer {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int value = 0;
};

/// The table of weekly rewards from the title data.
struct WeeklyMMRRewardMessage {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};

/// The player's placement last week: 1, 2 or 3 for these ranks, 4 for ranks 4 to 10, and 5 for ranks 11 to 100.
struct WeeklyMMRPlacement {
    using Kind = Core<Unique>;
    int value = 0;
};

struct WeeklyRewardPaid {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Placement = 0;
};
