#pragma once

#include "Features/Contexts.h"

/// Grants each achievement once, and gives the player its reward.
struct AchievementFeature : Feature {
    AchievementFeature();
};

/// Requests achievements when their conditions are met. `AchievementFeature` ignores requests for achievements that the player already
/// has.
struct AchievementConditionsFeature : Feature {
    AchievementConditionsFeature();

private:
    /// Reports each new value of `Counter` as the progress of the achievements `Indices`.
    template <class Counter, int... Indices>
    void ListenToCounter();
};
