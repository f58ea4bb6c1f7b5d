/*
 * Answers questions about catalogue items of every kind: what they cost, who may have them and how
 * to get them. The fixed data come from the traits of each kind, while the player's state is read
 * from core components such as Unlocked, PlusAccount and CurrentFestival. A tap brings these
 * together: OnItemTapped asks HowToGet, then selects the item, opens the bundle window or shows
 * the explanation.
 */
#include "Features/Economy/Catalogues/Catalogue.h"

#include "Engine/Configuration.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/BundlesFeature/Components.h"
#include "Features/Economy/Catalogues/CatalogueKinds.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/ExperienceFeature/Components.h"

namespace Catalogue {

namespace {

const Words onlyInFestivals{"این آیتم فقط در فستیوال های مشخصی قابل خریداری است.", "this item is only available on festivals.",
    "هذا العنصر متاح فقط في المهرجانات."};
const Words onlyInBattlePass{
    "این آیتم فقط در بتل پس قابل دریافت است.", "this item is only available on BattlePass.", "هذا العنصر متاح فقط في البتل بس."};
const Words needsLevel{"برای باز کردن این آیتم به سطح تجربه %1 نیاز دارید! سطح تجربه فعلی شما: %2",
    "You need level %1 to unlock this item! Your current level: %2",
    "أنت بحاجة إلى مستوى خبرة %1 لفتح هذا العنصر! مستوى خبرتك الحالية:  %2"};
// Default Words that serve as a marker: HowToGet returns them if nothing stands in the way, and
// OnItemTapped compares against them. An explanation equal to them would count as available.
const Words availableNow;
const Words onlyForMembers{"ویژه‌ی مشترکین پلاس", "For Plus members", "لمشتركي بلس"};

Words ByAchievement(int index)
{
    if (const auto* achievement = AchievementService::Find(index))
        return Words{"جایزه‌ی افتخار «%1»", "The reward for the achievement “%1”", "جائزة الإنجاز «%1»"}.Arg(
            achievement->Title);
    // Used if no achievement has this index.
    return {"جایزه‌ی یک افتخار", "The reward for an achievement", "جائزة إنجاز"};
}

// Returns the price that follows from kind and quality, or nothing if the item's own numbers
// apply. NewLegendary has to be handled before the quality is used as an index: such a still
// sticker has a fixed gem price, anything else has its own.
std::optional<Price> StandardPrice(ItemKind kind, const CatalogueItem& item)
{
    if (item.UnlockMthd != UnlockMethod::Credit)
        return {};
    const auto isStillSticker = kind == ItemKind::Sticker && !item.Gif;
    const auto hasPriceByQuality = item.Quality != ProductQuality::NewLegendary;
    const Price newStickerPrice{.Gems = MarketsService::NewStickers_Gem_Price};
    if (!hasPriceByQuality)
        return isStillSticker ? std::optional(newStickerPrice) : std::nullopt;
    const auto quality = static_cast<std::size_t>(item.Quality);
    const auto costsOnlyGems = item.Gif;
    // Animated items cost only gems and still stickers only coins; other items have both prices.
    const auto coins = costsOnlyGems ? 0 : TraitsOf(kind).CoinPrices[quality];
    const auto gems = isStillSticker ? 0 : MarketsService::GemPrice[quality];
    return Price{coins, gems};
}

// Card back 24, for example, opens the window only while bundle 1 is the current one. Without a
// current bundle, the item's explanation is shown.
void ShowBundleOf(const CatalogueItem& item)
{
    const auto* active = core.Find<CurrentActiveBundle>();
    if (!active)
        Say(item.OthersTypeExplanation, {.Seconds = 5});
    else if (active->Id == item.bundleId)
        Windows::Open("bundle");
}

} // namespace

const std::vector<CatalogueItem>& Items(ItemKind kind)
{
    return TraitsOf(kind).Items();
}

const CatalogueItem* Find(ItemKind kind, int id)
{
    const auto& items = Items(kind);
    const auto found = std::ranges::find(items, id, &CatalogueItem::Id);
    // Points into the kind's list, or is null for an unknown id.
    return found == items.end() ? nullptr : &*found;
}

CoreEntity EntityOf(ItemKind kind, int id)
{
    for (const auto item : core.All<CatalogueEntry>())
        if (const auto& entry = item.Get<CatalogueEntry>(); entry.Type == kind && entry.Id == id)
            return item;
    return {};
}

const CatalogueItem* ItemOf(CoreEntity entity, ItemKind kind)
{
    const auto* entry = entity.Find<CatalogueEntry>();
    return entry && entry->Type == kind ? Find(kind, entry->Id) : nullptr;
}

Words NameOf(ItemKind kind)
{
    return TraitsOf(kind).Name;
}

bool IsOwned(ItemKind kind, int id)
{
    return EntityOf(kind, id).Is<Unlocked>();
}

int WornId(ItemKind kind)
{
    const auto& traits = TraitsOf(kind);
    // Kinds that can't be worn have no GetWornId and give -1.
    return traits.GetWornId ? traits.GetWornId() : -1;
}

Price PriceOf(ItemKind kind, const CatalogueItem& item)
{
    const auto standardPrice = StandardPrice(kind, item);
    // For an Achievement item the first number is an achievement's index, so the result is a price
    // only for items that are sold.
    if (!standardPrice)
        return {item.PriceOrAchievementId, item.GemPrice};
    if (!core.Is<PlusPrices>())
        return *standardPrice;
    // Takes off a tenth and rounds down: 15 gems become 135 / 10 = 13. Items with their own price
    // don't get this discount.
    const auto withPlusDiscount = [](int amount) { return amount * 9 / 10; };
    return {withPlusDiscount(standardPrice->Coins), withPlusDiscount(standardPrice->Gems)};
}

bool IsOutOfSeason(const CatalogueItem& item)
{
    const auto* festival = core.Find<CurrentFestival>();
    // Without a CurrentFestival component, nothing counts as out of season.
    return festival && item.FestivalObjectMode != FestivalMode::None && item.FestivalObjectMode != festival->Mode;
}

int PlayersLevel()
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    return level ? level->value : 0;
}

int LevelRequirementOf(ItemKind kind, const CatalogueItem& item)
{
    // Text that isn't a number converts to 0, which removes the level requirement.
    const auto ratio = kind == ItemKind::Border ? 1 : Configuration::Text("Build/LevelRequirementDecreasionRatio").toFloat();
    return static_cast<int>(ratio * static_cast<float>(item.LevelRequirement));
}

bool IsLentToMembers(ItemKind kind, const CatalogueItem& item)
{
    return item.UnlockMthd == UnlockMethod::Plus && TraitsOf(kind).IsLentToMembers;
}

void Grant(ItemKind kind, int id)
{
    core.Create<UnlockItem>(kind, id);
}

Words HowToGet(ItemKind kind, const CatalogueItem& item)
{
    const auto level = LevelRequirementOf(kind, item);
    switch (item.UnlockMthd) {
    case UnlockMethod::Credit:
        // The order decides which reason the player sees: season, then battle pass, then level.
        if (IsOutOfSeason(item))
            return onlyInFestivals;
        if (item.BattlePass)
            return onlyInBattlePass;
        return PlayersLevel() < level ? needsLevel.Arg(level).Arg(PlayersLevel()) : availableNow;
    case UnlockMethod::Achievement:
        return ByAchievement(item.PriceOrAchievementId);
    case UnlockMethod::Plus:
        return core.Is<PlusAccount>() && IsLentToMembers(kind, item) ? availableNow : onlyForMembers;
    case UnlockMethod::Video:
        return availableNow;
    case UnlockMethod::Other:
    case UnlockMethod::Bundles:
        break;
    }
    return item.OthersTypeExplanation;
}

void OnItemTapped(ItemKind kind, int id)
{
    const auto* item = Find(kind, id);
    if (!item)
        return;
    const auto canPlayerWatchVideo = kind == ItemKind::Sticker || kind == ItemKind::Title;
    // HowToGet calls every Video item available, so without this check a tap would select it for
    // any kind.
    if (item->UnlockMthd == UnlockMethod::Video && !canPlayerWatchVideo)
        return;
    const auto howToGet = HowToGet(kind, *item);
    // Lent items don't count as owned, so they need an active Plus membership even if they are
    // unlocked.
    const auto isOwnedForGood = IsOwned(kind, id) && !IsLentToMembers(kind, *item);
    const auto canWearOrBuy = isOwnedForGood || howToGet == availableNow;
    if (canWearOrBuy)
        EntityOf(kind, id).Set<Selected>();
    else if (item->UnlockMthd == UnlockMethod::Bundles)
        ShowBundleOf(*item);
    else
        Say(howToGet, {.Seconds = 5});
}

} // namespace Catalogue
