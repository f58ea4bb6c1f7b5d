#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <optional>

/// Creates and grants the rewards on the free and premium tracks of the battle pass.
namespace BP2Rewards {

/// Returns the kind of catalogue item for this reward type, or nothing if these rewards aren't catalogue items.
std::optional<ItemKind> ItemKindOf(BP2RewardType type);
/// Returns the part of a card face that rewards of this type unlock, such as the background, or nothing if they unlock none.
std::optional<CosmeticCardType> CardPartOf(BP2RewardType type);

void CreateRewards();
/// Replaces unclaimed rewards with coins or gems if the player already owns the items. Rewards of the type `Gif` are never replaced.
void ReplaceRewardsAlreadyOwned();

/// Returns the rewards of a track, ordered by level.
std::vector<CoreEntity> RewardsOn(BP2UnlockType track);
bool IsReached(CoreEntity reward);
bool CanBeClaimed(CoreEntity reward);
CoreEntity FirstClaimable();

void Grant(const BP2Reward& reward);

} // namespace BP2Rewards
