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

/// The week in which the server's time was last received.
struct RatingWeek {
    using Kind = Core<Unique>;
    int value = 0;
};

/// A request to change the weekly rating by `value`.
struct WeeklyMMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// The player gained so little in the last match that their bonuses stay active for the next one.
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

/// The player's placement last week, from 1 to 5. `WeeklyRewards` defines the placements.
struct WeeklyMMRPlacement {
    using Kind = Core<Unique>;
    int value = 0;
};

struct WeeklyRewardPaid {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Placement = 0;
};
