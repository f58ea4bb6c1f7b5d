/*
 * Fills the reward envelope and hands over its contents, in two reactions that follow each other
 * on the same entity. Unlocking the envelope rolls the contents and stores them as a
 * `BoostedDailyRewardContainment`. Adding that component makes the second system grant each item.
 * An envelope holds gems and boost days, then a sticker if one is left to win, and sometimes a
 * cosmetic item or a gift box.
 */
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"

using Content = BoostedRewardContainments;
using Contents = std::vector<std::pair<Content, int>>;

// Lists the items of one kind that the player doesn't own yet and that `LootBoxService` admits, as
// entries ready for the envelope. The result is empty if none is left.
static Contents ItemsToWin(Content content, ItemKind kind, bool isAnimated = false)
{
    Contents items;
    for (const auto& item : Catalogue::Items(kind))
        if (item.Gif == isAnimated && !Catalogue::IsOwned(kind, item.Id) && LootBoxService::MayBeWon(kind, item))
            items.emplace_back(content, item.Id);
    return items;
}

static Contents RollForStickers()
{
    const auto prefersAnimated = Random::Int(1, 100) >= 70;
    const auto preferred = ItemsToWin(Content::Sticker, ItemKind::Sticker, prefersAnimated);
    // If nothing is left of the preferred sort, the other sort is tried, so the result is empty
    // only when both have run out.
    return preferred.empty() ? ItemsToWin(Content::Sticker, ItemKind::Sticker, !prefersAnimated) : preferred;
}

static Contents CosmeticsToWin()
{
    // The three kinds share one pool, from which at most one item is picked.
    auto cosmetics = ItemsToWin(Content::Avatar, ItemKind::Avatar);
    std::ranges::copy(ItemsToWin(Content::Cardback, ItemKind::CardBack), std::back_inserter(cosmetics));
    std::ranges::copy(ItemsToWin(Content::Border, ItemKind::Border), std::back_inserter(cosmetics));
    return cosmetics;
}

static Contents RollForRarities()
{
    constexpr int cosmeticPercent = 3, giftBoxPercent = 2;
    const auto roll = Random::Int(1, 100);
    // Rolls 1 to 3 give a cosmetic item, 4 and 5 a gift box, and from 6 on there is nothing extra.
    if (roll <= cosmeticPercent)
        return CosmeticsToWin();
    if (roll <= cosmeticPercent + giftBoxPercent)
        return {{Content::GiftBox, 1}};
    return {};
}

static void CreateBoostedDailyRewardContainmentsWithBoostedDailyRewardLockSituationSystem(CoreEntity offer)
{
    if (offer.Get<BoostedDailyRewardLockSituation>().lockSituation != LockSituation::Unlocked)
        return;
    Contents envelope{{Content::Gem, Random::Int(100, 200)}, {Content::Boost, Random::Int(1, 3)}};
    // A list can be empty, and then there is nothing to pick from it, so the envelope ends up with
    // two to four items.
    for (const auto& candidates : {RollForStickers(), RollForRarities()})
        if (!candidates.empty())
            envelope.push_back(Random::Pick(candidates));
    offer.Replace<BoostedDailyRewardContainment>(envelope);
}

static void GrantContent(Content content, int idOrAmount)
{
    // The number is an amount of gems, boost days or gift boxes, and a catalogue id for the other
    // kinds.
    switch (content) {
    case Content::Gem:
        core.Create<DoNotShowAnimation>().Add<IncreaseGem>(idOrAmount);
        break;
    case Content::Boost:
        BoostPurchase::Give(idOrAmount);
        break;
    case Content::Sticker:
        Catalogue::Grant(ItemKind::Sticker, idOrAmount);
        break;
    case Content::Avatar:
        Catalogue::Grant(ItemKind::Avatar, idOrAmount);
        break;
    case Content::Border:
        Catalogue::Grant(ItemKind::Border, idOrAmount);
        break;
    case Content::Cardback:
        Catalogue::Grant(ItemKind::CardBack, idOrAmount);
        break;
    case Content::GiftBox:
        core.Replace<MyCurrentGiftsStock>(ValueOf<MyCurrentGiftsStock>() + idOrAmount);
    }
}

static void IncreasePlayersGoodsWithBoostedDailyRewardContainmentsSystem(CoreEntity offer)
{
    for (const auto& [content, idOrAmount] : offer.Get<BoostedDailyRewardContainment>().Containments)
        GrantContent(content, idOrAmount);
}

/// The reward envelope that follows the daily reward. The player gets all its contents at once, but each tap reveals only one more item.
struct BoostedDailyRewardFeature : Feature {
    BoostedDailyRewardFeature() : Feature("BoostedDailyRewardFeature")
    {
        React<Added<BoostedDailyRewardLockSituation>, CreateBoostedDailyRewardContainmentsWithBoostedDailyRewardLockSituationSystem>();
        React<Added<BoostedDailyRewardContainment>, IncreasePlayersGoodsWithBoostedDailyRewardContainmentsSystem>();
    }
};

static const AllFeature::Registration<BoostedDailyRewardFeature> registration;
