#pragma once

#include "Features/Contexts.h"

#include <QString>

struct WeeklyMMR {
    using Kind = Core<Unique>;
    int value = 0;
};

/// On the `WeeklyMMR` entity: the rating at the start of the current or last match, or 0 if a new week has begun since then. Only exists
/// if that match is rated.
struct WeeklyMMrBeforeGameStart {
    using Kind = Core<>;
    int value = 0;
};

/// The number of the week to which the rating in `WeeklyMMR` belongs. Missing until the server's time has been received.
struct RatingWeek {
    using Kind = Core<Unique>;
    int value = 0;
};

/// A request to change the weekly rating by `value`.
struct WeeklyMMRUpdater {
    using Kind = Core<>;
    int value = 0;
};

/// Despite its name, this component marks a match that doesn't use up the bonuses `DoubleMMRBouns` and `ShieldMMRBouns`. Set if the player
/// wins after scoring only a few points, for example because the opponent has left.
struct DeactivateBonusInMatch {
    using Kind = Game<Unique>;
};

/// The player's rank on the weekly leaderboard, starting at 1.
struct WeeklyMMRPositionOnServer {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int value = 0;
};

/// The list of weekly rewards, from the back end's settings (title data).
struct WeeklyMMRRewardMessage {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};

/// The player's reward group last week: 1, 2 or 3 for the first three ranks, 4 for ranks 4 to 10, and 5 for ranks 11 to 100.
struct WeeklyMMRPlacement {
    using Kind = Core<Unique>;
    int value = 0;
};

struct WeeklyRewardPaid {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Placement = 0;
};
