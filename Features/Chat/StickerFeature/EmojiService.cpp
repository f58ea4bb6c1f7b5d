/*
 * Fills the sticker catalogue: one entry per sticker, with its picture, the way to obtain it and
 * the flags that other sticker code tests. The table is plain data written once by the
 * constructor; `Drawing` turns short names into picture URLs, and `King` supplies what the king
 * stickers have in common. Ids link the table to the rest: `SendEmoji` carries them and
 * `StickerFeature` saves them for favourites, so an id in use must keep its sticker. The flags
 * steer the lists: `Default` keeps a sticker off the collection page, and `BadWord` hides it
 * unless the settings allow rude ones.
 */
#include "Features/Chat/StickerFeature/EmojiService.h"

#include "Features/Chat/StickerFeature/Stickers.h"

static QUrl Drawing(const QString& name)
{
    // The name "king-glad" gives king-glad.svg, which must exist among the resources.
    // `Stickers::LookOf` recovers the name by cutting the file name at its first dot, so a name
    // mustn't contain one.
    return "qrc:/Assets/Stickers/" + name + ".svg";
}

/// They come together, with the card back of one achievement.
static EmojiView King(int id, const QString& mood)
{
    // Designated initializers must follow the order in which `CatalogueItem` declares its fields.
    // Because `UnlockMthd` is `Achievement`, `PriceOrAchievementId` holds an achievement's id here
    // and not a price, and it is the same for all the kings.
    return {.Id = id,
        .MyImage = Drawing("king-" + mood),
        .Pack = StickerPack::Pack5,
        .UnlockMthd = UnlockMethod::Achievement,
        .Quality = ProductQuality::Part2Legendary,
        .PriceOrAchievementId = 80};
}

EmojiService::EmojiService(QQuickItem* parent) : SceneObject(parent)
{
    using enum ProductQuality;
    using enum StickerPack;
    using enum UnlockMethod;
    // The same sentence in Persian, English and Arabic. It tells the player how to get a sticker
    // whose `UnlockMthd` is `Other`, here number 50.
    const Words byGiftCode{"این استیکر با کد هدیه باز می‌شود.", "This sticker comes with a gift code.",
        "يُفتح هذا الملصق برمز هدية."};
    // A field that is left out keeps its default from `CatalogueItem`. Ids must be unique, because
    // stickers are looked up by id, and can't be negative, because saved favourites are joined
    // with a minus sign. Animated stickers are .svg drawings like the others, so only `Gif` tells
    // them apart.
    EmojiViews = {
        {.Id = 1, .MyImage = Drawing("smile"), .Default = true},
        {.Id = 2, .MyImage = Drawing("laugh"), .Default = true},
        {.Id = 3, .MyImage = Drawing("bravo"), .Default = true},
        {.Id = 4, .MyImage = Drawing("sad"), .Default = true},
        {.Id = 5, .MyImage = Drawing("angry"), .Default = true},
        {.Id = 6, .MyImage = Drawing("shock"), .Default = true},
        {.Id = 7, .MyImage = Drawing("think"), .Default = true},
        {.Id = 8, .MyImage = Drawing("cool"), .Default = true},

        {.Id = 10, .MyImage = Drawing("heart"), .Pack = Pack1, .Quality = Common},
        {.Id = 11, .MyImage = Drawing("club"), .Pack = Pack1, .Quality = Common},
        {.Id = 12, .MyImage = Drawing("spade"), .Pack = Pack1, .Quality = Rare},
        {.Id = 13, .MyImage = Drawing("diamond"), .Pack = Pack1, .Quality = Epic},

        {.Id = 20, .MyImage = Drawing("cat-glad"), .Pack = Pack2, .Quality = Common},
        {.Id = 21, .MyImage = Drawing("cat-sad"), .Pack = Pack2, .Quality = Common},
        {.Id = 22, .MyImage = Drawing("cat-love"), .Pack = Pack2, .Quality = Rare},
        {.Id = 23, .MyImage = Drawing("cat-angry"), .Pack = Pack2, .Quality = Rare},
        {.Id = 24, .MyImage = Drawing("cat-sly"), .Pack = Pack2, .Quality = Epic},
        {.Id = 25, .MyImage = Drawing("cat-cool"), .Pack = Pack2, .Quality = Part2Epic},

        {.Id = 30, .MyImage = Drawing("tea"), .Pack = Pack3, .UnlockMthd = Video},
        {.Id = 31, .MyImage = Drawing("pomegranate"), .Pack = Pack3, .Quality = Common},
        {.Id = 32, .MyImage = Drawing("melon"), .Pack = Pack3, .Quality = Rare},
        {.Id = 33, .MyImage = Drawing("teapot"), .Pack = Pack3, .Quality = Epic},

        {.Id = 40, .MyImage = Drawing("uncle-wink"), .Pack = Pack4, .Quality = Epic},
        {.Id = 41, .MyImage = Drawing("uncle-shock"), .Pack = Pack4, .Quality = Part2Legendary},
        {.Id = 42, .MyImage = Drawing("uncle-cool"), .Pack = Pack4, .Quality = NewLegendary},

        {.Id = 50, .MyImage = Drawing("frozen"), .UnlockMthd = Other, .OthersTypeExplanation = byGiftCode},

        {.Id = 60, .MyImage = Drawing("tongue"), .Quality = Common, .BadWord = true},
        {.Id = 61, .MyImage = Drawing("heap"), .Quality = Rare, .BadWord = true},
        {.Id = 62, .MyImage = Drawing("donkey"), .Quality = Rare, .BadWord = true},
        {.Id = 63, .MyImage = Drawing("swear"), .Quality = Epic, .BadWord = true},

        {.Id = 100, .MyImage = Drawing("wave"), .UnlockMthd = Video, .Gif = true},
        {.Id = 101, .MyImage = Drawing("giggle"), .Quality = Rare, .Gif = true},
        {.Id = 102, .MyImage = Drawing("dizzy"), .Quality = Rare, .Gif = true},
        {.Id = 103, .MyImage = Drawing("smitten"), .Quality = Epic, .Gif = true},
        {.Id = 104, .MyImage = Drawing("snore"), .Pack = Pack2, .Quality = Epic, .Gif = true},
        {.Id = 105, .MyImage = Drawing("sob"), .Pack = Pack2, .Quality = Part2Epic, .Gif = true},
        {.Id = 106, .MyImage = Drawing("jackpot"), .Pack = Pack3, .Quality = Part2Legendary, .Gif = true},
        {.Id = 107, .MyImage = Drawing("fume"), .Pack = Pack4, .Quality = NewLegendary, .GemPrice = 30, .Gif = true},
        {.Id = 108, .MyImage = Drawing("party"), .UnlockMthd = Plus, .Quality = Epic, .Gif = true},
        {.Id = 109, .MyImage = Drawing("blaze"), .Quality = NewLegendary, .GemPrice = 30, .Gif = true},
        {.Id = 110, .MyImage = Drawing("champion"), .Quality = Part2Legendary, .BattlePass = true, .Gif = true},

        {.Id = Stickers::Heads, .MyImage = Drawing("heads"), .Quality = Part2Epic},
        {.Id = Stickers::Tails, .MyImage = Drawing("tails"), .UnlockMthd = Other},

        King(294, "glad"),
        King(295, "laugh"),
        King(296, "sly"),
        King(297, "angry"),
        King(298, "cry"),
        King(299, "rich"),
    };
}
