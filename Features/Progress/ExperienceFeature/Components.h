#pragma once

#include "Features/Contexts.h"

/// The player's level.
struct Level {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// All points of experience. `XpBar` and `Level` follow from it, on the same entity.
struct Xp {
    using Kind = Core<Unique>;
    int value = 0;
};

/// The points inside the current level.
struct XpBar {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// Asks for more experience.
struct ExperienceUpdater {
    using Kind = Core<DestroyedAfterFrame>;
    int value = 0;
};

/// On the `Xp` entity: the level before the last gain. What comes from the back end is no gain, and removes it.
struct PreviousLevel {
    using Kind = Core<>;
    int value = 0;
};

/// One for each level gained.
struct LevelUpReward {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// What was gained since the last match began, for its result screen.
struct MatchExperience {
    using Kind = Core<Unique, AnyRemovedEvent>;
    int Gained = 0;
};

namespace ExperienceService {

/// The points that every level costs.
inline constexpr int LevelCap = 500;
/// What a finished game adds to the points of its winner.
inline constexpr int RoundFinishXp = 40;

} // namespace ExperienceService
