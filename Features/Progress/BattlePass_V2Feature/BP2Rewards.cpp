/*
 * Creates the rewards of the running event, finds those that can be claimed, and hands them out.
 * `IdOrAmount` is an item's id for cosmetics and a quantity for the rest. `ItemKindOf` and
 * `CardPartOf` tell these cases apart, both for checking ownership and for granting.
 * `ReplaceRewardsAlreadyOwned` has to run after `CreateRewards` and once the claims are restored.
 * `Grant` neither checks nor records a claim, so its caller must do both.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Features/Progress/BounsFeature/Components.h"

#include <map>

namespace BP2Rewards {

using Type = BP2RewardType;

// Empty for types that aren't catalogue items. Animated stickers belong to the same kind as normal
// ones.
std::optional<ItemKind> ItemKindOf(Type type)
{
    static const std::map<Type, ItemKind> kinds{{Type::Avatar, ItemKind::Avatar}, {Type::CardBack, ItemKind::CardBack},
        {Type::Border, ItemKind::Border}, {Type::Title, ItemKind::Title}, {Type::Sticker, ItemKind::Sticker},
        {Type::Gif, ItemKind::Sticker}};
    return kinds.contains(type) ? std::optional(kinds.at(type)) : std::nullopt;
}

std::optional<CosmeticCardType> CardPartOf(Type type)
{
    using enum CosmeticCardType;
    static const std::map<Type, CosmeticCardType> parts{
        {Type::CC_PictureSet, PictureSet}, {Type::CC_Background, Background}, {Type::CC_SuitSet, SuitSet}, {Type::CC_NumberSet, NumberSet}};
    return parts.contains(type) ? std::optional(parts.at(type)) : std::nullopt;
}

static CoreEntity CardPieceOf(const BP2Reward& reward)
{
    const auto part = CardPartOf(reward.RewardType);
    return part ? CosmeticCardsService::EntityOf(*part, reward.IdOrAmount) : CoreEntity();
}

static bool IsOwned(const BP2Reward& reward)
{
    // A `Gif` never counts as owned, so it is never replaced by coins or gems.
    if (const auto kind = ItemKindOf(reward.RewardType))
        return reward.RewardType != Type::Gif && Catalogue::EntityOf(*kind, reward.IdOrAmount).Is<Unlocked>();
    return CardPieceOf(reward).Is<Unlocked>();
}

void CreateRewards()
{
    // The position in the list is the level, starting at 0. Each call adds a complete new set of
    // rewards.
    int level = 0;
    for (const auto& [free, premium] : PassRewards::LevelsOf(BP2Service::RunningEvent())) {
        core.Create<BP2Reward>(level, BP2UnlockType::Free, free.Type, free.IdOrAmount);
        core.Create<BP2Reward>(level, BP2UnlockType::Premium, premium.Type, premium.IdOrAmount);
        ++level;
    }
}

void ReplaceRewardsAlreadyOwned()
{
    // Does nothing until the player's claims have been restored. Before that, a claimed reward looks unclaimed. The player already owns
    // its item, so the reward would be replaced by coins or gems.
    if (!BP2Store::IsRestored())
        return;
    for (const auto entity : core.All<BP2Reward>()) {
        // A copy, because `Replace` below overwrites the component while its level and track are
        // still needed.
        const auto reward = entity.Get<BP2Reward>();
        if (entity.Is<BP2RewardClaimed>() || !IsOwned(reward))
            continue;
        constexpr PassRewards::Reward coins{Type::Credit, 1000}, gems{Type::Gem, 3};
        // The substitute keeps the level and the track: an owned premium item at level 7 becomes 3
        // gems at level 7.
        const auto substitute = reward.UnlockType == BP2UnlockType::Free ? coins : gems;
        entity.Replace<BP2Reward>(reward.AvailableAtLevel, reward.UnlockType, substitute.Type, substitute.IdOrAmount);
    }
}

std::vector<CoreEntity> RewardsOn(BP2UnlockType track)
{
    auto rewards = core.All<BP2Reward>();
    std::erase_if(rewards, [track](CoreEntity reward) { return reward.Get<BP2Reward>().UnlockType != track; });
    return rewards;
}

bool IsReached(CoreEntity reward)
{
    return BP2Store::IsRestored() && reward.Get<BP2Reward>().AvailableAtLevel <= ValueOf<BP2Level>();
}

bool CanBeClaimed(CoreEntity reward)
{
    // Compares the tracks by their order in the enum, so `Free` must come before `Premium`. Free
    // rewards then stay available to holders of a pass.
    return IsReached(reward) && !reward.Is<BP2RewardClaimed>() && reward.Get<BP2Reward>().UnlockType <= BP2Service::PassHeld();
}

// Returns an empty entity if nothing can be claimed.
CoreEntity FirstClaimable()
{
    const auto rewards = core.All<BP2Reward>();
    const auto found = std::ranges::find_if(rewards, CanBeClaimed);
    return found == rewards.end() ? CoreEntity() : *found;
}

// At most one of the two branches applies to a type. An id that the catalogue doesn't know grants
// nothing.
static void GrantCosmetic(const BP2Reward& reward)
{
    const auto itemKind = ItemKindOf(reward.RewardType);
    if (itemKind && Catalogue::Find(*itemKind, reward.IdOrAmount))
        Catalogue::Grant(*itemKind, reward.IdOrAmount);
    if (const auto piece = CardPieceOf(reward))
        piece.Set<Unlocked>();
}

void Grant(const BP2Reward& reward)
{
    const auto amount = reward.IdOrAmount;
    switch (reward.RewardType) {
    case Type::Credit:
        core.Create<IncreaseCredit>(amount);
        break;
    case Type::Gem:
        core.Create<IncreaseGem>(amount);
        break;
    case Type::ShieldTicket:
        // Adds to the tokens that the player holds: 3 held and 2 granted make 5.
        core.Replace<ShieldMMRBounsToken>(ValueOf<ShieldMMRBounsToken>() + amount);
        break;
    case Type::DoubleTicket:
        core.Replace<DoubleMMRBounsToken>(ValueOf<DoubleMMRBounsToken>() + amount);
        break;
    case Type::Plus:
        core.Create<BoughtPlusMemberShip>(amount);
        break;
    case Type::Boost:
        BoostPurchase::Give(amount);
        break;
    case Type::BP2Boost:
        // Replaces an earlier boost instead of adding to it. It must be set before `SaveBoost`,
        // which gets no value passed in.
        core.Replace<BP2Boost>(amount);
        BP2Store::SaveBoost();
        break;
    // Cosmetics have no case of their own and end up here.
    default:
        GrantCosmetic(reward);
    }
}

} // namespace BP2Rewards
