#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The player's rating of this week.
struct WeeklyMMR {
    using Kind = Core<Unique>;
    int value = 0;
};

/// On the `WeeklyMMR` entity: the rating with which the current game was started.
struct WeeklyMMrBeforeGameStart {
    using Kind = Core<>;
    int value = 0;
};

/// The week that the server's clock showed last.
struct RatingWeek {
    using Kind = Core<Unique>;
    int value = 0;
};

/// Asks that the weekly rating change by so much.
struct WeeklyMMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// The last match brought so little that the bonuses stay for the next one.
struct DeactivateBonusInMatch {
    using Kind = Game<Unique>;
};

/// The player's place on the week's board, from 1.
struct WeeklyMMRPositionOnServer {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int value = 0;
};

/// The table of the weekly rewards, as the title data has it.
struct WeeklyMMRRewardMessage {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};

/// The place that the player was granted for the last week, from 1 to 5.
struct WeeklyMMRPlacement {
    using Kind = Core<Unique>;
    int value = 0;
};

struct WeeklyRewardPaid {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Placement = 0;
};
