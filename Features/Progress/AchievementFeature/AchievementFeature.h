#pragma once

#include "Features/Contexts.h"

/// Grants each achievement once, stores the grant and pays the reward.
struct AchievementFeature : Feature {
    AchievementFeature();
};

/// The conditions of the achievements. Each condition requests its achievement whenever it is met. `AchievementFeature` ignores requests
/// for achievements that the player already has.
struct AchievementConditionsFeature : Feature {
    AchievementConditionsFeature();

private:
    /// Reports each new value of `Counter` as the progress of the achievements `Indices`.
    template <class Counter, int... Indices>
    void ListenToCounter();
};
