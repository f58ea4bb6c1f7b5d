#pragma once

#include "Features/Progress/AchievementFeature/AchievementService.h"

/// While it lives, achievements have their catalogue. Make it before the first frame.
struct Achieving {
    Achieving() { AchievementService::AchievementUiList = AchievementService::WholeCatalogue(); }
    ~Achieving() { AchievementService::AchievementUiList.clear(); }
};
