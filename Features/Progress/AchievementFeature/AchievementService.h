#pragma once

#include <vector>

enum class AchRewardType { Credit, Avatar, CardBack, Title, Gem, border, Badge };

struct AchievementUi {
    int Index = 0;
    AchRewardType RewardType = AchRewardType::Credit;
    /// An amount, or the id of an item.
    int RewardIndex = 0;
};

namespace AchievementService {

/// The catalogue, in the order in which it is shown and stored.
inline std::vector<AchievementUi> AchievementUiList;

} // namespace AchievementService
