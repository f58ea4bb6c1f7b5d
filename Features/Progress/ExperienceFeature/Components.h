#pragma once

#include "Features/Contexts.h"

/// The player's level. Set on the `Xp` entity.
struct Level {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// The player's total experience points. `XpBar` and `Level` on the same entity are computed from them.
struct Xp {
    using Kind = Core<Unique>;
    int value = 0;
};

/// On the `Xp` entity: the points within the current level.
struct XpBar {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// A request to add experience points.
struct ExperienceUpdater {
    using Kind = Core<DestroyedAfterFrame>;
    int value = 0;
};

/// The level before the last experience gain, for awarding loot boxes. Set on the `Xp` entity. Removed when the back end changes the
/// experience, because the player gets no loot boxes for that change.
struct PreviousLevel {
    using Kind = Core<>;
    int value = 0;
};

/// The player has reached a new level. Created once for each new level.
struct LevelUpReward {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The experience gained since the last match began, for the result screen.
struct MatchExperience {
    using Kind = Core<Unique, AnyRemovedEvent>;
    int Gained = 0;
};

namespace ExperienceService {

/// The experience points that each level requires.
inline constexpr int LevelCap = 500;
/// Added to the winner's points before they are converted into experience.
inline constexpr int RoundFinishXp = 40;

} // namespace ExperienceService
