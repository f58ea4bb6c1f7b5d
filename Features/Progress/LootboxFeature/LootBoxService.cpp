/*
 * Draws the random prizes of loot boxes and changes the number of boxes that the player owns.
 * `DrawPrize` rolls a type, then a quality tier, and picks one id from the catalogue items that
 * pass the filters. It grants nothing: the caller gets a `LootType` and must act on it. The
 * chances are read from `LootBoxChances`, so that component must exist before the first draw.
 */
#include "Features/Progress/LootboxFeature/LootBoxService.h"

#include "Engine/Random.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Economy/BazarFeature/BazarService.h"
#include "Features/Economy/Catalogues/Catalogue.h"

namespace LootBoxService {

namespace {

enum class Tier { Low, Middle, High };

// Adds up the chances until the roll lies below the sum. With the default values, the ranges end
// at 58, 98, 99 and 100: a roll of 57 gives coins, 58 a sticker, 98 a card back, 99 a title, and
// 100 is left for avatars.
LootTypes RollType()
{
    const auto& chances = core.Get<LootBoxChances>();
    const std::pair<int, LootTypes> chancesByType[] = {
        {chances.CreditChance, LootTypes::Credit},
        {chances.EmojiDropChance, LootTypes::Emoji},
        {chances.CardBackDropChance, LootTypes::CardBack},
        {chances.TitleDropChance, LootTypes::Title},
    };
    const auto roll = Random::Int(0, 100);
    // The chances can be replaced by title data, so the sum is 64 bits wide to keep large numbers
    // from overflowing.
    qint64 endOfRange = 0;
    for (const auto& [chance, type] : chancesByType) {
        endOfRange += chance;
        if (roll < endOfRange)
            return type;
    }
    return LootTypes::Avatar;
}

Tier RollTier()
{
    const auto roll = Random::Int(0, 99);
    return roll < 55 ? Tier::Low : roll < 85 ? Tier::Middle : Tier::High;
}

// The quality is an index into the table of its kind: quality 1 is `Middle` for stickers, but
// `Low` for other items. A quality outside the table fits every tier, so such an item can still be
// won.
bool IsInTier(ItemKind kind, ProductQuality quality, Tier tier)
{
    using enum Tier;
    static const std::vector stickerTiersByQuality{Low, Middle, High};
    static const std::vector otherTiersByQuality{Low, Low, Middle, High, High};
    const auto& tiersByQuality = kind == ItemKind::Sticker ? stickerTiersByQuality : otherTiersByQuality;
    const auto index = static_cast<std::size_t>(quality);
    const auto hasNoTierOfItsOwn = index >= tiersByQuality.size();
    return hasNoTierOfItsOwn || tiersByQuality[index] == tier;
}

bool IsInBoxes(ItemKind kind, const CatalogueItem& item)
{
    if (item.Default || item.UnlockMthd == UnlockMethod::Achievement || !MayBeWon(kind, item))
        return false;
    if (kind == ItemKind::Sticker)
        return !item.Gif;
    // An item of a festival can only be drawn while that festival is the current one.
    const auto festival = item.FestivalObjectMode;
    return festival == FestivalMode::None || festival == ValueOf<CurrentFestival>();
}

/// Returns the possible prizes of a tier, or of all tiers if that tier has none.
std::vector<int> PrizeIds(ItemKind kind, Tier tier)
{
    std::vector<int> all;
    std::vector<int> inTier;
    for (const auto& item : Catalogue::Items(kind)) {
        if (!IsInBoxes(kind, item))
            continue;
        // Owned items aren't filtered out, so a draw can return a duplicate, which is then paid
        // out in coins.
        all.push_back(item.Id);
        if (IsInTier(kind, item.Quality, tier))
            inTier.push_back(item.Id);
    }
    return inTier.empty() ? all : inTier;
}

} // namespace

const PrizeKind* PrizeKindOf(LootTypes type)
{
    using enum LootTypes;
    static const PrizeKind kinds[] = {
        {.Type = CardBack, .Catalogue = ItemKind::CardBack, .CoinsIfOwned = 800, .Name = {"پشت کارت", "card back", "ظهر البطاقة"}},
        {.Type = Avatar, .Catalogue = ItemKind::Avatar, .CoinsIfOwned = 1000, .Name = {"عکس پروفايل", "Avatar", "الصورة"}},
        {.Type = Emoji, .Catalogue = ItemKind::Sticker, .CoinsIfOwned = 250, .Name = {"استيکر", "sticker", "ملصقا"}},
        {.Type = Title, .Catalogue = ItemKind::Title, .CoinsIfOwned = 500, .Name = {"لقب", "Title", "لقب"}},
    };
    // The array is static, so the returned pointer stays valid.
    const auto* found = std::ranges::find(kinds, type, &PrizeKind::Type);
    return found == std::end(kinds) ? nullptr : found;
}

int OwnedBoxes()
{
    return ValueOf<NumberOfOwnedLootBoxes>();
}

void AddBoxes(int number)
{
    // `number` is negative when a box is opened. Replacing the component also triggers the systems
    // that save and display the count.
    core.Replace<NumberOfOwnedLootBoxes>(Balances::ClampedSum(OwnedBoxes(), number));
}

bool MayBeWon(ItemKind kind, const CatalogueItem& item)
{
    if (item.BattlePass || item.UnlockMthd == UnlockMethod::Bundles)
        return false;
    return kind == ItemKind::Sticker ? Stickers::IsOffered(item.Id) : BazarService::MayList(kind, item);
}

LootType DrawPrize()
{
    const LootType coins{LootTypes::Credit, CreditPrize};
    const auto* kind = PrizeKindOf(RollType());
    if (!kind)
        return coins;
    const auto ids = PrizeIds(kind->Catalogue, RollTier());
    return ids.empty() ? coins : LootType{kind->Type, Random::Pick(ids)};
}

} // namespace LootBoxService
