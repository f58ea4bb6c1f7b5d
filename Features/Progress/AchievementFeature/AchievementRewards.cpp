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
    default:
        return std::nullopt;
    }
}

void PayMoney(const AchievementUi& row)
{
    if (row.RewardType == AchRewardType::Credit)
        core.Create<IncreaseCredit>(row.RewardIndex);
    else if (row.RewardType == AchRewardType::Gem)
        core.Create<IncreaseGem>(row.RewardIndex);
}

static const CatalogueItem* ItemOf(const AchievementUi& row)
{
    const auto kind = ItemKindOf(row.RewardType);
    return kind ? Catalogue::Find(*kind, row.RewardIndex) : nullptr;
}

static QUrl BadgeFor(int gifts)
{
    auto type = BadgeType::GiftedPlus1Time;
    for (const auto& tier : BadgesService::GiftTiers)
        if (gifts >= tier.Given)
            type = tier.Type;
    return BadgesService::PresentationOf(type)["picture"].toUrl();
}

QUrl PictureOf(const AchievementUi& row)
{
    switch (row.RewardType) {
    case AchRewardType::Credit:
        return {"qrc:/Assets/Icons/coin.svg"};
    case AchRewardType::Gem:
        return {"qrc:/Assets/Icons/gem.svg"};
    case AchRewardType::Title:
        return {"qrc:/Assets/Achievements/reward-title.svg"};
    case AchRewardType::Badge:
        return BadgeFor(row.RewardIndex);
    default:
        const auto* item = ItemOf(row);
        return item ? item->MyImage : QUrl();
    }
}

Words CaptionOf(const AchievementUi& row)
{
    switch (row.RewardType) {
    case AchRewardType::Credit:
        return Words{"سکه: %1", "%1 coins", "العملات: %1"}.Arg(row.RewardIndex);
    case AchRewardType::Gem:
        return Words{"الماس: %1", "%1 gems", "الماس: %1"}.Arg(row.RewardIndex);
    case AchRewardType::CardBack:
        return {"پشت کارت", "card back", "ظهر البطاقة"};
    case AchRewardType::border:
        return {"قاب", "frame", "الإطار"};
    case AchRewardType::Title:
        return ItemOf(row) ? ItemOf(row)->Name : KindOf(row);
    default:
        return KindOf(row);
    }
}

Words KindOf(const AchievementUi& row)
{
    static const Words kinds[] = {{"سکه", "Coin", "العملات"}, {"آواتار", "Avatar", "الصورة"}, {"پشت کارت", "Card Back", "ظهر البطاقة"},
        {"لقب", "Title", "كنية"}, {"الماس", "Gem", "الماس"}, {"قاب", "Frame", "الإطار"}};
    if (row.RewardType == AchRewardType::Badge)
        return {row.RewardIndex < 399 ? "مدال + رنگ" : "مدال + رنگ دلخواه", "badge", "شارة"};
    return kinds[static_cast<int>(row.RewardType)];
}

} // namespace AchievementRewards
