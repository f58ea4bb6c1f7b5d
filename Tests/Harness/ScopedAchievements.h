#pragma once

#include "Features/Progress/AchievementFeature/AchievementService.h"

/// Fills the catalogue of achievements, which is empty in most tests, until this object is destroyed. Create the object before the first
/// frame.
struct ScopedAchievements {
    ScopedAchievements() { AchievementService::AchievementUiList = AchievementService::WholeCatalogue(); }
    ~ScopedAchievements() { AchievementService::AchievementUiList.clear(); }
};
