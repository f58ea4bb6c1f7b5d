/*
 * Defines the catalogue's fixed list of card backs: their pictures, qualities and ways to get
 * them. An entry holds only data; the functions in Catalogue.cpp derive the price, the level
 * needed and the explanation for the player from it. Other code refers to some of these ids
 * directly, so an existing id should keep its meaning.
 */
#include "Features/Economy/Catalogues/CatalogueKinds.h"

static QUrl CardBackPicture(const QString& name)
{
    // Only the middle of the file name varies: "kilim" gives card-back-kilim.svg.
    return "qrc:/Assets/CardBacks/card-back-" + name + ".svg";
}

// Returns a reference to a list that is built once, on the first call. It is const and lives until
// the program ends, so callers may keep pointers to its items.
const std::vector<CatalogueItem>& Catalogue::CardBacks()
{
    using enum FestivalMode;
    using enum ProductQuality;
    // Ids are unique but not continuous: 39 is followed by 90, so items must be looked up by id
    // and not by index. Ids 0 and 1 are the bounds for the first card back worn, and 98 also
    // brings stickers (see CardBackFeature). For Achievement entries PriceOrAchievementId is an
    // achievement's index, for example 50 for card back 90. Together with the borders, the
    // InBundle entries cover bundles 1 to 12 once each. A level requirement here is multiplied by
    // a configured ratio and cut to a whole number: with a ratio of 0.5, 5 would become 2.
    static const std::vector<CatalogueItem> items = {
        {.Id = 0, .MyImage = CardBackPicture("stars"), .Default = true},
        {.Id = 1, .MyImage = CardBackPicture("roses"), .Default = true},
        {.Id = 2, .MyImage = CardBackPicture("waves"), .Quality = Common},
        {.Id = 3, .MyImage = CardBackPicture("christmas"), .Quality = Rare, .FestivalObjectMode = Christmas},
        {.Id = 4, .MyImage = CardBackPicture("yalda"), .Quality = Rare, .FestivalObjectMode = Yalda},
        {.Id = 5, .MyImage = CardBackPicture("nowruz"), .Quality = Rare, .FestivalObjectMode = Nowruz},
        {.Id = 6, .MyImage = CardBackPicture("kilim"), .Quality = Common},
        {.Id = 7, .MyImage = CardBackPicture("clubs"), .Quality = Common},
        {.Id = 8, .MyImage = CardBackPicture("tea"), .Quality = Common},
        {.Id = 9, .MyImage = CardBackPicture("honey"), .Quality = Common},
        {.Id = 10, .MyImage = CardBackPicture("lapis"), .Quality = Rare},
        {.Id = 11, .MyImage = CardBackPicture("paisley"), .Quality = Rare},
        {.Id = 12, .MyImage = CardBackPicture("spades"), .Quality = Rare, .LevelRequirement = 5},
        {.Id = 13, .MyImage = CardBackPicture("cypress"), .Quality = Rare, .LevelRequirement = 5},
        {.Id = 14, .MyImage = CardBackPicture("night"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 15, .MyImage = CardBackPicture("turquoise"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 16, .MyImage = CardBackPicture("peacock"), .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 17, .MyImage = CardBackPicture("flame"), .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 18, .MyImage = CardBackPicture("diamond"), .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 19, .MyImage = CardBackPicture("royal"), .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 20, .MyImage = CardBackPicture("halloween"), .Quality = Rare, .FestivalObjectMode = Holloween},
        {.Id = 21, .MyImage = CardBackPicture("valentine"), .Quality = Rare, .FestivalObjectMode = Valentine},
        {.Id = 22, .MyImage = CardBackPicture("summer"), .Quality = Rare, .FestivalObjectMode = Summer},
        {.Id = 23, .MyImage = CardBackPicture("plus"), .Default = true, .UnlockMthd = UnlockMethod::Plus},
        InBundle(24, 1, {.MyImage = CardBackPicture("anchor")}),
        InBundle(25, 2, {.MyImage = CardBackPicture("orchard")}),
        {.Id = 26, .MyImage = CardBackPicture("season"), .Quality = Epic, .BattlePass = true},
        {.Id = 27, .MyImage = CardBackPicture("shields"), .Quality = Epic, .BattlePass = true},
        {.Id = 28, .MyImage = CardBackPicture("gifts"), .Quality = Epic, .BattlePass = true},
        {.Id = 29, .MyImage = CardBackPicture("lanterns"), .Quality = Epic, .BattlePass = true},
        {.Id = 30, .MyImage = CardBackPicture("hyacinths"), .Quality = Epic, .BattlePass = true},
        {.Id = 31, .MyImage = CardBackPicture("kites"), .Quality = Epic, .BattlePass = true},
        {.Id = 32, .MyImage = CardBackPicture("ices"), .Quality = Epic, .BattlePass = true},
        InBundle(33, 4, {.MyImage = CardBackPicture("music")}),
        InBundle(34, 6, {.MyImage = CardBackPicture("umbrellas")}),
        InBundle(35, 7, {.MyImage = CardBackPicture("caravan")}),
        InBundle(36, 8, {.MyImage = CardBackPicture("harlequin")}),
        InBundle(37, 10, {.MyImage = CardBackPicture("ink")}),
        InBundle(38, 11, {.MyImage = CardBackPicture("footprints")}),
        InBundle(39, 12, {.MyImage = CardBackPicture("knitted")}),
        {.Id = 90, .MyImage = CardBackPicture("bronze"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 50},
        {.Id = 91, .MyImage = CardBackPicture("silver"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 5},
        {.Id = 92, .MyImage = CardBackPicture("gold"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 30},
        {.Id = 93, .MyImage = CardBackPicture("sweep"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 10},
        {.Id = 98, .MyImage = CardBackPicture("carnival"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 80},
    };
    return items;
}
