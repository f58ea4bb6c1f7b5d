#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"

#include <optional>

/// Describes achievement rewards, and pays out coins and gems.
namespace AchievementRewards {

/// Returns the kind of item for this reward type, or nothing for coins, gems and badges.
std::optional<ItemKind> ItemKindOf(AchRewardType type);
void PayCoinsOrGems(const AchievementUi& achievement);

QUrl PictureOf(const AchievementUi& achievement);
/// Returns the text that the list of achievements shows for the reward, such as "500 coins" or the name of a title.
Words CaptionOf(const AchievementUi& achievement);
/// Returns only the type of reward, for an announcement.
Words RewardKindText(const AchievementUi& achievement);

} // namespace AchievementRewards
