/*
 * Defines the catalogue of stickers as one static table, which is built on the first call and then
 * shared by all callers. An entry sets only the fields in which it differs from the defaults of
 * `CatalogueItem`. The ids have gaps, so an id is not a position in the list: sticker 10 is the
 * ninth entry, at index 8.
 */
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueKinds.h"

// Returns the address of a drawing in the Qt resources, so "smile" becomes
// "qrc:/Assets/Stickers/smile.svg". Entries marked as `Gif` get an svg address in the same way.
// The name is not checked here, so a misspelt one compiles and only matters once the image is
// loaded.
static QUrl StickerDrawing(const QString& name)
{
    return "qrc:/Assets/Stickers/" + name + ".svg";
}

/// Returns a sticker that is part of the reward for the "Secret Santa" achievement.
static CatalogueItem KingSticker(int id, const QString& mood)
{
    // With `UnlockMethod::Achievement`, the last field holds the id of an achievement instead of a
    // price. All king stickers share achievement 80, and only the id and the mood differ between
    // them.
    return {.Id = id,
        .MyImage = StickerDrawing("king-" + mood),
        .Pack = StickerPack::Pack5,
        .UnlockMthd = UnlockMethod::Achievement,
        .Quality = ProductQuality::Part2Legendary,
        .PriceOrAchievementId = 80};
}

// The returned reference stays valid until the program exits, because the table is static. Callers
// can keep pointers to its items, as the table is constant and never grows.
const std::vector<CatalogueItem>& Catalogue::Stickers()
{
    using enum ProductQuality;
    using enum StickerPack;
    using enum UnlockMethod;
    // The texts are in Persian, English and Arabic, in that order. They tell the player how to get
    // sticker 50, whose unlock method `Other` says nothing by itself.
    const Words byGiftCode{"این استیکر با کد هدیه باز می‌شود.", "This sticker comes with a gift code.",
        "يمكن فتح هذا الملصق برمز هدية."};
    // The fields of an entry have to keep the order of their declaration in `CatalogueItem`, or
    // the designated initializers do not compile. The pack does not follow from the id: sticker
    // 104 belongs to `Pack2`, like 20 to 25. Stickers 107 and 109 state their own price of 900
    // gems. `PassRewards` refers to 110 to 115 by number, from 110 for `GOT` to 115 for `Summer`,
    // so a changed id has to be changed there as well. `Tails` needs an entry with a drawing
    // although players cannot choose it, and its method is `Other`.
    static const std::vector<CatalogueItem> items = {
        {.Id = 1, .MyImage = StickerDrawing("smile"), .Default = true},
        {.Id = 2, .MyImage = StickerDrawing("laugh"), .Default = true},
        {.Id = 3, .MyImage = StickerDrawing("bravo"), .Default = true},
        {.Id = 4, .MyImage = StickerDrawing("sad"), .Default = true},
        {.Id = 5, .MyImage = StickerDrawing("angry"), .Default = true},
        {.Id = 6, .MyImage = StickerDrawing("shock"), .Default = true},
        {.Id = 7, .MyImage = StickerDrawing("think"), .Default = true},
        {.Id = 8, .MyImage = StickerDrawing("cool"), .Default = true},

        {.Id = 10, .MyImage = StickerDrawing("heart"), .Pack = Pack1, .Quality = Common},
        {.Id = 11, .MyImage = StickerDrawing("club"), .Pack = Pack1, .Quality = Common},
        {.Id = 12, .MyImage = StickerDrawing("spade"), .Pack = Pack1, .Quality = Rare},
        {.Id = 13, .MyImage = StickerDrawing("diamond"), .Pack = Pack1, .Quality = Epic},

        {.Id = 20, .MyImage = StickerDrawing("cat-glad"), .Pack = Pack2, .Quality = Common},
        {.Id = 21, .MyImage = StickerDrawing("cat-sad"), .Pack = Pack2, .Quality = Common},
        {.Id = 22, .MyImage = StickerDrawing("cat-love"), .Pack = Pack2, .Quality = Rare},
        {.Id = 23, .MyImage = StickerDrawing("cat-angry"), .Pack = Pack2, .Quality = Rare},
        {.Id = 24, .MyImage = StickerDrawing("cat-sly"), .Pack = Pack2, .Quality = Epic},
        {.Id = 25, .MyImage = StickerDrawing("cat-cool"), .Pack = Pack2, .Quality = Epic},

        {.Id = 30, .MyImage = StickerDrawing("tea"), .Pack = Pack3, .UnlockMthd = Video},
        {.Id = 31, .MyImage = StickerDrawing("pomegranate"), .Pack = Pack3, .Quality = Common},
        {.Id = 32, .MyImage = StickerDrawing("melon"), .Pack = Pack3, .Quality = Rare},
        {.Id = 33, .MyImage = StickerDrawing("teapot"), .Pack = Pack3, .Quality = Epic},

        {.Id = 40, .MyImage = StickerDrawing("uncle-wink"), .Pack = Pack4, .Quality = Epic},
        {.Id = 41, .MyImage = StickerDrawing("uncle-shock"), .Pack = Pack4, .Quality = Epic},
        {.Id = 42, .MyImage = StickerDrawing("uncle-cool"), .Pack = Pack4, .Quality = Epic},

        {.Id = 50, .MyImage = StickerDrawing("frozen"), .UnlockMthd = Other, .OthersTypeExplanation = byGiftCode},

        {.Id = 60, .MyImage = StickerDrawing("tongue"), .Quality = Common, .BadWord = true},
        {.Id = 61, .MyImage = StickerDrawing("heap"), .Quality = Rare, .BadWord = true},
        {.Id = 62, .MyImage = StickerDrawing("donkey"), .Quality = Rare, .BadWord = true},
        {.Id = 63, .MyImage = StickerDrawing("swear"), .Quality = Epic, .BadWord = true},

        {.Id = 100, .MyImage = StickerDrawing("wave"), .UnlockMthd = Video, .Gif = true},
        {.Id = 101, .MyImage = StickerDrawing("giggle"), .Quality = Rare, .Gif = true},
        {.Id = 102, .MyImage = StickerDrawing("dizzy"), .Quality = Rare, .Gif = true},
        {.Id = 103, .MyImage = StickerDrawing("smitten"), .Quality = Epic, .Gif = true},
        {.Id = 104, .MyImage = StickerDrawing("snore"), .Pack = Pack2, .Quality = Epic, .Gif = true},
        {.Id = 105, .MyImage = StickerDrawing("sob"), .Pack = Pack2, .Quality = Part2Epic, .Gif = true},
        {.Id = 106, .MyImage = StickerDrawing("jackpot"), .Pack = Pack3, .Quality = Part2Legendary, .Gif = true},
        {.Id = 107, .MyImage = StickerDrawing("fume"), .Pack = Pack4, .Quality = NewLegendary, .GemPrice = 900, .Gif = true},
        {.Id = 108, .MyImage = StickerDrawing("party"), .UnlockMthd = Plus, .Quality = Epic, .Gif = true},
        {.Id = 109, .MyImage = StickerDrawing("blaze"), .Quality = NewLegendary, .GemPrice = 900, .Gif = true},
        {.Id = 110, .MyImage = StickerDrawing("champion"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},
        {.Id = 111, .MyImage = StickerDrawing("present"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},
        {.Id = 112, .MyImage = StickerDrawing("lantern"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},
        {.Id = 113, .MyImage = StickerDrawing("goldfish"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},
        {.Id = 114, .MyImage = StickerDrawing("balloon"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},
        {.Id = 115, .MyImage = StickerDrawing("icecream"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},

        {.Id = Heads, .MyImage = StickerDrawing("heads"), .Quality = Epic},
        {.Id = Tails, .MyImage = StickerDrawing("tails"), .UnlockMthd = Other},

        KingSticker(294, "glad"),
        KingSticker(295, "laugh"),
        KingSticker(296, "sly"),
        KingSticker(297, "angry"),
        KingSticker(298, "cry"),
        KingSticker(299, "rich"),
    };
    return items;
}
