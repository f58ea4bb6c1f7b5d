#pragma once

#include "Features/Contexts.h"

/// Grants each achievement once, and gives the player its reward.
struct AchievementFeature : Feature {
    AchievementFeature();
};

/// Asks `AchievementFeature` to grant achievements when their conditions are met. Achievements that the player already has are ignored.
struct AchievementConditionsFeature : Feature {
    AchievementConditionsFeature();

private:
    /// Reports each new value of `Counter` as the progress of the achievements `Indices`.
    template <class Counter, int... Indices>
    void ListenToCounter();
};
