#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <optional>

/// What the rewards of the two tracks are, and how they are paid.
namespace BP2Rewards {

/// The catalogue, or the part of a card's face, that such a reward comes from.
std::optional<ItemKind> ItemKindOf(BP2RewardType type);
std::optional<CosmeticCardType> CardPartOf(BP2RewardType type);

void CreateRewards();
/// Coins or gems stand in for a cosmetic that the player has got elsewhere.
void ReplaceRewardsAlreadyOwned();

/// By their levels.
std::vector<CoreEntity> RewardsOn(BP2UnlockType track);
bool IsReached(CoreEntity reward);
bool CanBeClaimed(CoreEntity reward);
CoreEntity FirstClaimable();

void Grant(const BP2Reward& reward);

} // namespace BP2Rewards
