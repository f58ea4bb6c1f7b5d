#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"

#include "Features/Backend/PlayfabFeature/Components.h"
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

std::optional<ItemKind> CatalogueOf(Type type)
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
    if (const auto kind = CatalogueOf(reward.RewardType))
        return reward.RewardType != Type::Gif && Catalogue::EntityOf(*kind, reward.IdOrAmount).Is<Unlocked>();
    return CardPieceOf(reward).Is<Unlocked>();
}

void Create()
{
    using enum BP2RewardType;
    struct Content {
        BP2RewardType Type;
        int IdOrAmount;
    };
    // The free and the premium reward of each level. Claims are stored by position: add lines only at the end.
    static constexpr Content tracks[][2] = {
        {{Credit, 300}, {BP2Boost, 10}},
        {{Credit, 500}, {Gem, 10}},
        {{ShieldTicket, 1}, {CC_SuitSet, 2}},
        {{Gem, 2}, {Credit, 5000}},
        {{Credit, 700}, {DoubleTicket, 2}},
        {{DoubleTicket, 1}, {CardBack, 26}},
        {{Credit, 800}, {Gem, 10}},
        {{Gem, 2}, {Plus, 3}},
        {{Credit, 1000}, {CC_NumberSet, 3}},
        {{ShieldTicket, 1}, {Credit, 8000}},
        {{Boost, 1}, {Border, 10}},
        {{Credit, 1200}, {Gem, 15}},
        {{Gem, 3}, {ShieldTicket, 3}},
        {{Credit, 1400}, {Credit, 10000}},
        {{DoubleTicket, 1}, {Boost, 3}},
        {{Plus, 1}, {CC_Background, 3}},
        {{Credit, 1600}, {Gem, 15}},
        {{Gem, 3}, {Credit, 12000}},
        {{Credit, 1800}, {DoubleTicket, 3}},
        {{ShieldTicket, 1}, {Gem, 20}},
        {{Sticker, 110}, {CC_PictureSet, 3}},
        {{Credit, 2000}, {Credit, 15000}},
        {{Gem, 4}, {ShieldTicket, 4}},
        {{Credit, 2200}, {Gem, 20}},
        {{DoubleTicket, 2}, {Credit, 20000}},
        {{Boost, 1}, {Plus, 7}},
        {{Credit, 2500}, {Gem, 25}},
        {{Gem, 5}, {DoubleTicket, 5}},
        {{Credit, 3000}, {Credit, 30000}},
        {{ShieldTicket, 2}, {Gem, 40}},
        {{Title, 1016}, {Avatar, 1051}},
    };
    for (int level = 0; level < std::ssize(tracks); ++level)
        for (const auto track : {BP2UnlockType::Free, BP2UnlockType::Premium}) {
            const auto& [type, content] = tracks[level][static_cast<int>(track)];
            core.Create<BP2Reward>(level, track, type, content);
        }
}

void ReplaceOwned()
{
    // Before that nobody knows what is owned because it was claimed.
    if (!BP2Store::IsRestored())
        return;
    for (const auto entity : core.All<BP2Reward>()) {
        const auto reward = entity.Get<BP2Reward>();
        if (entity.Is<BP2RewardClaimed>() || !IsOwned(reward))
            continue;
        const auto isFree = reward.UnlockType == BP2UnlockType::Free;
        entity.Replace<BP2Reward>(reward.AvailableAtLevel, reward.UnlockType, isFree ? Type::Credit : Type::Gem, isFree ? 1000 : 3);
    }
}

std::vector<CoreEntity> On(BP2UnlockType track)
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
    return IsReached(reward) && !reward.Is<BP2RewardClaimed>() && reward.Get<BP2Reward>().UnlockType <= BP2Service::PassHeld();
}

CoreEntity ToClaim()
{
    const auto rewards = core.All<BP2Reward>();
    const auto found = std::ranges::find_if(rewards, CanBeClaimed);
    return found == rewards.end() ? CoreEntity() : *found;
}

static void GrantCosmetic(const BP2Reward& reward)
{
    if (const auto kind = CatalogueOf(reward.RewardType); kind && Catalogue::Find(*kind, reward.IdOrAmount))
        Catalogue::Grant(*kind, reward.IdOrAmount);
    if (const auto piece = CardPieceOf(reward))
        piece.Set<Unlocked>();
}

void Grant(const BP2Reward& reward)
{
    const auto amount = reward.IdOrAmount;
    switch (reward.RewardType) {
    case Type::Credit:
        return void(core.Create<IncreaseCredit>(amount));
    case Type::Gem:
        return void(core.Create<IncreaseGem>(amount));
    case Type::ShieldTicket:
        return void(core.Replace<ShieldMMRBounsToken>(ValueOf<ShieldMMRBounsToken>() + amount));
    case Type::DoubleTicket:
        return void(core.Replace<DoubleMMRBounsToken>(ValueOf<DoubleMMRBounsToken>() + amount));
    case Type::Plus:
        return void(core.Create<BoughtPlusMemberShip>(amount));
    case Type::Boost:
        return BoostPurchase::Give(amount);
    case Type::BP2Boost:
        core.Replace<BP2Boost>(amount);
        return BP2Store::SaveBoost();
    default:
        return GrantCosmetic(reward);
    }
}

} // namespace BP2Rewards
