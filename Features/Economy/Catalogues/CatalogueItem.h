#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/Festivals.h"

#include <QUrl>

/// The five catalogues.
enum class ItemKind { Avatar, Title, Border, CardBack, Sticker };

enum class UnlockMethod { Credit, Achievement, Plus, Video, Other, Bundles };
enum class ProductQuality { Common, Rare, Epic, Part2Epic, Part2Legendary, NewLegendary };
enum class AvatarType { Misc, Man, Woman, Animal, Plus };
enum class StickerPack { Misc, Pack1, Pack2, Pack3, Pack4, Pack5 };

/// How some things are got that nobody sells.
inline const Words FromTheStudio{
    "هدیه‌ی سازندگان بازی است.", "It is a gift from the makers of the game.", "هدية من صانعي اللعبة."};

/// One row of a catalogue.
struct CatalogueItem {
    /// What preferences, back ends and peers know it by. Never change one.
    int Id = 0;
    QUrl MyImage;
    /// For a title it is the title itself.
    Words Name;
    AvatarType MyType = AvatarType::Misc;
    StickerPack Pack = StickerPack::Misc;

    /// Everybody owns it.
    bool Default = false;
    UnlockMethod UnlockMthd = UnlockMethod::Credit;
    /// It decides the price of what is sold for coins, but for `NewLegendary`, which has the two below.
    ProductQuality Quality = ProductQuality::Common;
    int PriceOrAchievementId = 0;
    int GemPrice = 0;
    int LevelRequirement = 0;
    /// It is sold only during this festival.
    FestivalMode FestivalObjectMode = FestivalMode::None;
    /// It is listed only while it is on offer, or owned.
    bool WeeklyOffer = false;
    /// It is won in the battle pass and not sold.
    bool BattlePass = false;
    int bundleId = 0;
    /// Tells the player how he can get an item that nobody sells (`Other` or `Bundles`).
    Words OthersTypeExplanation;
    /// The stores' reduced modes don't list it.
    bool NeedsFullMarket = false;

    /// A sticker that moves.
    bool Gif = false;
    /// A rude sticker: only players who allow those see and hear it.
    bool BadWord = false;
};

/// An item that only this bundle brings.
inline CatalogueItem InBundle(int id, int bundle, CatalogueItem item)
{
    item.Id = id;
    item.UnlockMthd = UnlockMethod::Bundles;
    item.bundleId = bundle;
    item.OthersTypeExplanation
        = {"در یکی از بسته‌های ویژه است.", "It comes in one of the bundles.", "ضمن إحدى الحزم."};
    return item;
}
