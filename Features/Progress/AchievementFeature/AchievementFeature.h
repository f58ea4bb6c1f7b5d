#pragma once

#include "Features/Contexts.h"

/// Grants each achievement once, stores it and pays for it.
struct AchievementFeature : Feature {
    AchievementFeature();
};

/// What earns each achievement. A condition asks every time it holds; what is granted already is dropped later.
struct AchievementConditionsFeature : Feature {
    AchievementConditionsFeature();

private:
    /// These achievements are earned as this counter grows.
    template <class Counter, int... Indices>
    void ListenToCounter();
};
