#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"

#include <optional>

/// What an achievement gives.
namespace AchievementRewards {

/// Nothing for what is no item of a catalogue.
std::optional<ItemKind> ItemKindOf(AchRewardType type);
void PayCoinsOrGems(const AchievementUi& achievement);

QUrl PictureOf(const AchievementUi& achievement);
/// In the list it tells the amount or the title; an announcement names only the kind.
Words CaptionOf(const AchievementUi& achievement);
Words RewardKindText(const AchievementUi& achievement);

} // namespace AchievementRewards
