#pragma once

#include "Features/Contexts.h"

/// The player has earned this achievement.
struct GrantAchievment {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int index = 0;
};

/// The player has done what this achievement asks for, perhaps not for the first time.
struct RequestAchievment {
    using Kind = Core<>;
    int index = 0;
};

/// Beside `GrantAchievment`: its reward was paid before.
struct NoReward {
    using Kind = Core<>;
};

/// The back end's user data has not come in time, and achievements wait for it no longer.
struct UserDataOverdue {
    using Kind = Core<Unique>;
};

/// How often the player has helped to solve a problem, as the back end counts it.
struct ProblemSolver {
    using Kind = Core<Unique>;
    int value = 0;
};

/// Coins were granted or taken, before any boost.
struct IncreaseCreditAch {
    using Kind = Core<DestroyedAfterFrame>;
    int value = 0;
};

/// How far the player has come towards an achievement.
struct CurrentProgress {
    using Kind = Game<AnyEvent, DestroyedAfterFrame>;
    int id = 0;
    int value = 0;
};

/// On how many days in a row the player has come. It is there after the run's first login.
struct NumberOfConsecutiveArrivalDays {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
