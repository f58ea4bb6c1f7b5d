#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"

#include <optional>

/// Describes and pays the rewards of achievements.
namespace AchievementRewards {

/// Returns the catalogue that contains the reward, or nothing for coins, gems and badges.
std::optional<ItemKind> ItemKindOf(AchRewardType type);
void PayCoinsOrGems(const AchievementUi& achievement);

QUrl PictureOf(const AchievementUi& achievement);
/// Returns the amount, the name of the title or the kind of item, for the list of achievements.
Words CaptionOf(const AchievementUi& achievement);
/// Returns only the kind of reward, for an announcement.
Words RewardKindText(const AchievementUi& achievement);

} // namespace AchievementRewards
