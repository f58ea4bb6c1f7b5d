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

static Contents StillLocked(Content content, ItemKind kind, bool isMoving = false)
{
    Contents locked;
    for (const auto& item : Catalogue::Items(kind))
        if (item.Gif == isMoving && !Catalogue::IsOwned(kind, item.Id) && LootBoxService::MayBeWon(kind, item))
            locked.emplace_back(content, item.Id);
    return locked;
}

static Contents StickersToChooseFrom()
{
    const auto prefersMoving = Random::Int(1, 100) >= 70;
    const auto preferred = StillLocked(Content::Sticker, ItemKind::Sticker, prefersMoving);
    return preferred.empty() ? StillLocked(Content::Sticker, ItemKind::Sticker, !prefersMoving) : preferred;
}

static Contents RaritiesToChooseFrom()
{
    const auto roll = Random::Int(1, 100);
    if (roll > 5)
        return {};
    if (roll > 3)
        return {{Content::GiftBox, 1}};
    auto all = StillLocked(Content::Avatar, ItemKind::Avatar);
    std::ranges::copy(StillLocked(Content::Cardback, ItemKind::CardBack), std::back_inserter(all));
    std::ranges::copy(StillLocked(Content::Border, ItemKind::Border), std::back_inserter(all));
    return all;
}

static void CreateBoostedDailyRewardContainmentsWithBoostedDailyRewardLockSituationSystem(CoreEntity offer)
{
    if (offer.Get<BoostedDailyRewardLockSituation>().lockSituation != LockSituation::Unlocked)
        return;
    Contents bundle{{Content::Gem, Random::Int(100, 200)}, {Content::Boost, Random::Int(1, 3)}};
    for (const auto& choice : {StickersToChooseFrom(), RaritiesToChooseFrom()})
        if (!choice.empty())
            bundle.push_back(Random::Pick(choice));
    offer.Replace<BoostedDailyRewardContainment>(bundle);
}

static void GrantContent(Content content, int value)
{
    switch (content) {
    case Content::Gem:
        return void(core.Create<DoNotShowAnimation>().Add<IncreaseGem>(value));
    case Content::Boost:
        return BoostPurchase::Give(value);
    case Content::Sticker:
        return Catalogue::Grant(ItemKind::Sticker, value);
    case Content::Avatar:
        return Catalogue::Grant(ItemKind::Avatar, value);
    case Content::Border:
        return Catalogue::Grant(ItemKind::Border, value);
    case Content::Cardback:
        return Catalogue::Grant(ItemKind::CardBack, value);
    case Content::GiftBox:
        core.Replace<MyCurrentGiftsStock>(ValueOf<MyCurrentGiftsStock>() + value);
    }
}

static void IncreasePlayersGoodsWithBoostedDailyRewardContainmentsSystem(CoreEntity offer)
{
    for (const auto& item : offer.Get<BoostedDailyRewardContainment>().Containments)
        GrantContent(item.first, item.second);
}

/// The envelope behind the daily reward: granted at once, and shown tap by tap.
struct BoostedDailyRewardFeature : Feature {
    BoostedDailyRewardFeature() : Feature("BoostedDailyRewardFeature")
    {
        React<Added<BoostedDailyRewardLockSituation>, CreateBoostedDailyRewardContainmentsWithBoostedDailyRewardLockSituationSystem>();
        React<Added<BoostedDailyRewardContainment>, IncreasePlayersGoodsWithBoostedDailyRewardContainmentsSystem>();
    }
};

static const AllFeature::Registration<BoostedDailyRewardFeature> registration;
