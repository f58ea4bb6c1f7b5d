#pragma once

#include "Features/Progress/AchievementFeature/AchievementService.h"

/// Enables achievements, which are off in tests, while this object exists. Create it before the first frame.
struct ScopedAchievements {
    ScopedAchievements() { AchievementService::AchievementUiList = AchievementService::WholeCatalogue(); }
    ~ScopedAchievements() { AchievementService::AchievementUiList.clear(); }
};
