/*
 * Turns an achievement's `RewardType` and `RewardIndex` into a catalogue item, a payment, a
 * picture or a text. `ItemKindOf` separates the rewards that are catalogue items from coins, gems
 * and badges, and both the granting code and the lookups here depend on that split. Items are
 * found by kind and `RewardIndex`, while payments leave as new `IncreaseCredit` or `IncreaseGem`
 * entities in `core`. The pictures and texts only read data, so they can be requested repeatedly,
 * but each payment call pays again.
 */
#include "Features/Progress/AchievementFeature/AchievementRewards.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/BadgesFeature/BadgesService.h"

namespace AchievementRewards {

std::optional<ItemKind> ItemKindOf(AchRewardType type)
{
    switch (type) {
    case AchRewardType::Avatar:
        return ItemKind::Avatar;
    case AchRewardType::CardBack:
        return ItemKind::CardBack;
    case AchRewardType::Title:
        return ItemKind::Title;
    case AchRewardType::border:
        return ItemKind::Border;
    // A reward type without a case ends up here too. It would then go to `PayCoinsOrGems`, which
    // ignores types it doesn't know, so the player would get nothing.
    default:
        return std::nullopt;
    }
}

// Doesn't check whether the reward was already paid. The caller must do that first, as
// `AchievementFeature` does with `NoReward`. A badge also arrives here and passes through without
// effect.
void PayCoinsOrGems(const AchievementUi& achievement)
{
    if (achievement.RewardType == AchRewardType::Credit)
        core.Create<IncreaseCredit>(achievement.RewardIndex);
    else if (achievement.RewardType == AchRewardType::Gem)
        core.Create<IncreaseGem>(achievement.RewardIndex);
}

// Null for coins, gems and badges, so callers must check the result before using it.
static const CatalogueItem* ItemOf(const AchievementUi& achievement)
{
    const auto kind = ItemKindOf(achievement.RewardType);
    return kind ? Catalogue::Find(*kind, achievement.RewardIndex) : nullptr;
}

static QUrl BadgePictureFor(int givenGifts)
{
    // The loop doesn't stop at the first match, so the last tier reached wins. This needs
    // `GiftTiers` in ascending order of `Given`: if the tiers were 1, 10 and 50, 12 gifts would
    // select the tier of 10. Below the lowest tier, this initial value remains.
    auto highestBadge = BadgeType::GiftedPlus1Time;
    for (const auto& tier : BadgesService::GiftTiers)
        if (givenGifts >= tier.Given)
            highestBadge = tier.Type;
    return BadgesService::PresentationOf(highestBadge)["picture"].toUrl();
}

QUrl PictureOf(const AchievementUi& achievement)
{
    switch (achievement.RewardType) {
    case AchRewardType::Credit:
        return {"qrc:/Assets/Icons/coin.svg"};
    case AchRewardType::Gem:
        return {"qrc:/Assets/Icons/gem.svg"};
    case AchRewardType::Title:
        return {"qrc:/Assets/Achievements/reward-title.svg"};
    case AchRewardType::Badge:
        return BadgePictureFor(achievement.RewardIndex);
    default:
        // Avatars, card backs and borders show their own image. An empty URL stands for an item
        // that wasn't found.
        const auto* item = ItemOf(achievement);
        return item ? item->MyImage : QUrl();
    }
}

Words CaptionOf(const AchievementUi& achievement)
{
    switch (achievement.RewardType) {
    case AchRewardType::Credit:
        return Words{"سکه: %1", "%1 coins", "العملات: %1"}.Arg(achievement.RewardIndex);
    case AchRewardType::Gem:
        return Words{"الماس: %1", "%1 gems", "الماس: %1"}.Arg(achievement.RewardIndex);
    case AchRewardType::CardBack:
        return {"پشت کارت", "card back", "ظهر البطاقة"};
    case AchRewardType::border:
        return {"قاب", "frame", "الإطار"};
    case AchRewardType::Title: {
        // A title is shown by its own name. If it can't be found, the generic word for a title
        // takes its place.
        const auto* title = ItemOf(achievement);
        return title ? title->Name : RewardKindText(achievement);
    }
    default:
        return RewardKindText(achievement);
    }
}

Words RewardKindText(const AchievementUi& achievement)
{
    static const QMap<AchRewardType, Words> texts{
        {AchRewardType::Credit, {"سکه", "Coin", "العملات"}},
        {AchRewardType::Avatar, {"آواتار", "Avatar", "الصورة"}},
        {AchRewardType::CardBack, {"پشت کارت", "Card Back", "ظهر البطاقة"}},
        {AchRewardType::Title, {"لقب", "Title", "كنية"}},
        {AchRewardType::Gem, {"الماس", "Gem", "الماس"}},
        {AchRewardType::border, {"قاب", "Frame", "الإطار"}},
    };
    if (achievement.RewardType != AchRewardType::Badge)
        return texts[achievement.RewardType];
    // For a badge, `RewardIndex` is a number of gifts, not an id. Only the Persian text depends on
    // it: 398 gifts promise a badge with a colour, 399 a badge with a colour of the player's
    // choice.
    const auto giftsOfBadge = achievement.RewardIndex;
    constexpr int giftsToChooseColour = 399;
    const auto mayChooseColour = giftsOfBadge >= giftsToChooseColour;
    return {mayChooseColour ? "مدال + رنگ دلخواه" : "مدال + رنگ", "badge", "شارة"};
}

} // namespace AchievementRewards
