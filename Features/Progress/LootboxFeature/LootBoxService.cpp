#include "Features/Progress/LootboxFeature/LootBoxService.h"

#include "Engine/Random.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Economy/BazarFeature/BazarService.h"
#include "Features/Economy/Catalogues/Catalogue.h"

namespace LootBoxService {

namespace {

enum class Tier { Low, Middle, High };

LootTypes RollType()
{
    const auto& chances = core.Get<LootBoxChances>();
    qint64 roll = Random::Int(0, 100);
    for (const auto& [chance, type] : {std::pair{chances.CreditChance, LootTypes::Credit}, {chances.EmojiDropChance, LootTypes::Emoji},
             {chances.CardBackDropChance, LootTypes::CardBack}, {chances.TitleDropChance, LootTypes::Title}})
        if ((roll -= chance) < 0)
            return type;
    return LootTypes::Avatar;
}

Tier RollTier()
{
    const auto roll = Random::Int(0, 99);
    return roll < 55 ? Tier::Low : roll < 85 ? Tier::Middle : Tier::High;
}

/// A quality without a tier of its own is in all three.
bool IsInTier(ItemKind kind, ProductQuality quality, Tier tier)
{
    using enum Tier;
    static const std::vector ofStickers{Low, Middle, High};
    static const std::vector ofOthers{Low, Low, Middle, High, High};
    const auto& tiers = kind == ItemKind::Sticker ? ofStickers : ofOthers;
    const auto place = static_cast<std::size_t>(quality);
    return place >= tiers.size() || tiers[place] == tier;
}

bool IsInBoxes(ItemKind kind, const CatalogueItem& item)
{
    if (item.Default || item.UnlockMthd == UnlockMethod::Achievement || !MayBeWon(kind, item))
        return false;
    if (kind == ItemKind::Sticker)
        return !item.Gif;
    return item.FestivalObjectMode == FestivalMode::None || item.FestivalObjectMode == ValueOf<CurrentFestival>();
}

/// The ids of the tier, or of the whole kind if the tier has none.
std::vector<int> PoolOf(ItemKind kind, Tier tier)
{
    std::vector<int> all;
    std::vector<int> ofTier;
    for (const auto& item : Catalogue::Items(kind)) {
        if (!IsInBoxes(kind, item))
            continue;
        all.push_back(item.Id);
        if (IsInTier(kind, item.Quality, tier))
            ofTier.push_back(item.Id);
    }
    return ofTier.empty() ? all : ofTier;
}

} // namespace

const PrizeKind* KindOf(LootTypes type)
{
    static const PrizeKind kinds[] = {
        {LootTypes::CardBack, ItemKind::CardBack, 800, {"پشت کارت", "card back", "ظهر البطاقة"}},
        {LootTypes::Avatar, ItemKind::Avatar, 1000, {"عکس پروفايل", "Avatar", "الصورة"}},
        {LootTypes::Emoji, ItemKind::Sticker, 250, {"استيکر", "sticker", "ملصقا"}},
        {LootTypes::Title, ItemKind::Title, 500, {"لقب", "Title", "لقب"}},
    };
    const auto* found = std::ranges::find(kinds, type, &PrizeKind::Type);
    return found == std::end(kinds) ? nullptr : found;
}

int Count()
{
    return ValueOf<NumberOfOwnedLootBoxes>();
}

void AddBoxes(int number)
{
    core.Replace<NumberOfOwnedLootBoxes>(Balances::ClampedSum(Count(), number));
}

bool MayBeWon(ItemKind kind, const CatalogueItem& item)
{
    if (item.BattlePass || item.UnlockMthd == UnlockMethod::Bundles)
        return false;
    return kind == ItemKind::Sticker ? Stickers::IsOffered(item.Id) : BazarService::Lists(kind, item);
}

LootType Draw()
{
    const auto* kind = KindOf(RollType());
    const auto pool = kind ? PoolOf(kind->Catalogue, RollTier()) : std::vector<int>();
    return pool.empty() ? LootType{LootTypes::Credit, CreditPrize} : LootType{kind->Type, Random::Pick(pool)};
}

} // namespace LootBoxService
