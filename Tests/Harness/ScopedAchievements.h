#pragma once

#include "Features/Progress/AchievementFeature/AchievementService.h"

/// Enables achievements while this object exists. Most tests run without them. Create the object before the first frame.
struct ScopedAchievements {
    ScopedAchievements() { AchievementService::AchievementUiList = AchievementService::WholeCatalogue(); }
    ~ScopedAchievements() { AchievementService::AchievementUiList.clear(); }
};
