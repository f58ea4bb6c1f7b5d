#pragma once

#include "Features/Progress/AchievementFeature/AchievementService.h"

/// While it lives, achievements have their catalogue. Make it before the first frame.
struct ScopedAchievements {
    ScopedAchievements() { AchievementService::AchievementUiList = AchievementService::WholeCatalogue(); }
    ~ScopedAchievements() { AchievementService::AchievementUiList.clear(); }
};
