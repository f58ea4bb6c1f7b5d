#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <optional>

/// Creates, checks and pays the rewards of the free and the premium track.
namespace BP2Rewards {

/// Returns the catalogue that contains rewards of this type, or nothing if no catalogue does.
std::optional<ItemKind> ItemKindOf(BP2RewardType type);
/// Returns the part of the card faces that rewards of this type change, or nothing for other types.
std::optional<CosmeticCardType> CardPartOf(BP2RewardType type);

void CreateRewards();
/// Replaces cosmetic rewards that the player already owns with coins or gems.
void ReplaceRewardsAlreadyOwned();

/// Returns the rewards of a track in the order of their levels.
std::vector<CoreEntity> RewardsOn(BP2UnlockType track);
bool IsReached(CoreEntity reward);
bool CanBeClaimed(CoreEntity reward);
CoreEntity FirstClaimable();

void Grant(const BP2Reward& reward);

} // namespace BP2Rewards
