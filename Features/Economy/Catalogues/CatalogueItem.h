#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/Festivals.h"

#include <QUrl>

/// Each kind of item has its own catalogue.
enum class ItemKind { Avatar, Title, Border, CardBack, Sticker };

enum class UnlockMethod { Credit, Achievement, Plus, Video, Other, Bundles };
enum class ProductQuality { Common, Rare, Epic, Part2Epic, Part2Legendary, NewLegendary };
enum class AvatarType { Misc, Man, Woman, Animal, Plus };
enum class StickerPack { Misc, Pack1, Pack2, Pack3, Pack4, Pack5 };

/// The text that describes an item as a gift from the studio.
inline const Words FromTheStudio{
    "هدیه‌ی سازندگان بازی است.", "It is a gift from the makers of the game.", "هدية من صانعي اللعبة."};

struct CatalogueItem {
    /// Identifies the item in preferences, in the back ends and in messages to other players. Never change the id of an existing item.
    int Id = 0;
    QUrl MyImage;
    /// The text of a title (`ItemKind::Title`). Empty for other items.
    Words Name;
    AvatarType MyType = AvatarType::Misc;
    StickerPack Pack = StickerPack::Misc;

    /// True if new players own the item. Existing players also receive default items that an update adds, except for titles.
    ///
    /// Items that only Plus members can equip are default items too, so that members don't have to buy them.
    bool Default = false;
    UnlockMethod UnlockMthd = UnlockMethod::Credit;
    /// The rarity of the item. If the item is sold for coins or gems, the rarity determines its price (see `MarketsService.h`).
    /// `NewLegendary` items have these prices:
    ///
    /// - stickers that aren't animated: `NewStickers_Gem_Price` gems
    /// - all other items: `PriceOrAchievementId` coins plus `GemPrice` gems
    ProductQuality Quality = ProductQuality::Common;
    int PriceOrAchievementId = 0;
    int GemPrice = 0;
    int LevelRequirement = 0;
    /// The festival during which the item is sold, or `None` if it doesn't belong to a festival.
    FestivalMode FestivalObjectMode = FestivalMode::None;
    /// True if the collection hides the item outside its weekly offer. Players who own the item still see it.
    bool WeeklyOffer = false;
    /// True if the item is a reward in the battle pass and isn't sold.
    bool BattlePass = false;
    int bundleId = 0;
    /// Explains how to get an item that isn't sold separately (`Other` or `Bundles`).
    Words OthersTypeExplanation;
    /// True if the builds for the app stores Bazaar and Myket hide this avatar or sticker. Avatars are hidden only in some modes
    /// (`BazarMode`).
    bool NeedsFullMarket = false;

    /// True for an animated sticker.
    bool Gif = false;
    /// True for a rude sticker. Players can't send or see rude stickers unless they have turned them on (`SettingBadWords`).
    bool BadWord = false;
};

/// Returns a copy of `item` that is only available in this bundle.
inline CatalogueItem InBundle(int id, int bundle, CatalogueItem item)
{
    item.Id = id;
    item.UnlockMthd = UnlockMethod::Bundles;
    item.bundleId = bundle;
    item.OthersTypeExplanation
        = {"در یکی از بسته‌های ویژه است.", "It comes in one of the bundles.", "ضمن إحدى الحزم."};
    return item;
}
