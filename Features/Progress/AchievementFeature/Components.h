#pragma once

#include "Features/Contexts.h"

/// The player has earned this achievement.
struct GrantAchievment {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int index = 0;
};

/// A request to grant this achievement, which the player may already have.
struct RequestAchievment {
    using Kind = Core<>;
    int index = 0;
};

/// On a `GrantAchievment` entity: the player's balance already includes the reward.
struct NoReward {
    using Kind = Core<>;
};

/// Set ten seconds after the login. From then on, achievements are granted even if the user data hasn't arrived.
struct UserDataOverdue {
    using Kind = Core<Unique>;
};

/// How many problems the player has helped the studio solve, according to the back end.
struct ProblemSolver {
    using Kind = Core<Unique>;
    int value = 0;
};

/// A change in the player's coins, excluding any boost bonus. Negative if coins were deducted. A value of 0 makes the coin achievements
/// recheck the total.
struct IncreaseCreditAch {
    using Kind = Core<DestroyedAfterFrame>;
    int value = 0;
};

/// The player's current progress towards the achievement `id`.
struct CurrentProgress {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
    int id = 0;
    int value = 0;
};

/// The number of consecutive days on which the player has been online. Created after the first login since the application started, and
/// updated if the date changes while the application is running.
struct NumberOfConsecutiveArrivalDays {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
