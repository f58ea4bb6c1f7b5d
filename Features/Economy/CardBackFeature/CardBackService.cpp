/*
 * Fills a list of card backs when the service is constructed. Each entry describes how one card
 * back looks and how it is obtained: through its quality, a festival, a level, Plus, a bundle, the
 * battle pass or an achievement.
 */
#include "Features/Economy/CardBackFeature/CardBackService.h"

static QUrl Picture(const QString& name)
{
    // The name is the part of the file name after "card-back-": "tea" leads to card-back-tea.svg
    // in the Qt resources.
    return "qrc:/Assets/CardBacks/card-back-" + name + ".svg";
}

// Passes the parent on to SceneObject and assigns the whole list at once, so CardBackViews is
// complete when the constructor returns.
CardBackService::CardBackService(QQuickItem* parent) : SceneObject(parent)
{
    using enum FestivalMode;
    using enum ProductQuality;
    // Fields that an entry omits keep the defaults of CatalogueItem, and designated initialisers
    // must follow the order in which the fields are declared. Ids jump from 26 to 90, so an id is
    // not a position in the list. PriceOrAchievementId has two meanings: for entry 90 it is
    // achievement 50, for entry 19 it is a price of 300000 coins. Entry 19 states its own prices
    // because Catalogue::PriceOf has no price by quality for a NewLegendary card back and returns
    // the item's own numbers, without the Plus discount.
    CardBackViews = {
        {.Id = 0, .MyImage = Picture("stars"), .Default = true},
        {.Id = 1, .MyImage = Picture("roses"), .Default = true},
        {.Id = 2, .MyImage = Picture("waves"), .Quality = Common},
        {.Id = 3, .MyImage = Picture("christmas"), .Quality = Rare, .FestivalObjectMode = Christmas},
        {.Id = 4, .MyImage = Picture("yalda"), .Quality = Rare, .FestivalObjectMode = Yalda},
        {.Id = 5, .MyImage = Picture("nowruz"), .Quality = Rare, .FestivalObjectMode = Nowruz},
        {.Id = 6, .MyImage = Picture("kilim"), .Quality = Common},
        {.Id = 7, .MyImage = Picture("clubs"), .Quality = Common},
        {.Id = 8, .MyImage = Picture("tea"), .Quality = Common},
        {.Id = 9, .MyImage = Picture("honey"), .Quality = Common},
        {.Id = 10, .MyImage = Picture("lapis"), .Quality = Rare},
        {.Id = 11, .MyImage = Picture("paisley"), .Quality = Rare},
        {.Id = 12, .MyImage = Picture("spades"), .Quality = Rare, .LevelRequirement = 5},
        {.Id = 13, .MyImage = Picture("cypress"), .Quality = Rare, .LevelRequirement = 5},
        {.Id = 14, .MyImage = Picture("night"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 15, .MyImage = Picture("turquoise"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 16, .MyImage = Picture("peacock"), .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 17, .MyImage = Picture("flame"), .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 18, .MyImage = Picture("diamond"), .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 19,
            .MyImage = Picture("royal"),
            .Quality = NewLegendary,
            .PriceOrAchievementId = 300'000,
            .GemPrice = 80,
            .LevelRequirement = 20},
        {.Id = 20, .MyImage = Picture("halloween"), .Quality = Rare, .FestivalObjectMode = Holloween},
        {.Id = 21, .MyImage = Picture("valentine"), .Quality = Rare, .FestivalObjectMode = Valentine},
        {.Id = 22, .MyImage = Picture("summer"), .Quality = Rare, .FestivalObjectMode = Summer},
        {.Id = 23, .MyImage = Picture("plus"), .Default = true, .UnlockMthd = UnlockMethod::Plus},
        {.Id = 24, .MyImage = Picture("anchor"), .UnlockMthd = UnlockMethod::Bundles, .bundleId = 1, .OthersTypeExplanation = InABundle},
        {.Id = 25, .MyImage = Picture("orchard"), .UnlockMthd = UnlockMethod::Bundles, .bundleId = 2, .OthersTypeExplanation = InABundle},
        {.Id = 26, .MyImage = Picture("season"), .Quality = Epic, .BattlePass = true},
        {.Id = 90, .MyImage = Picture("bronze"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 50},
        {.Id = 91, .MyImage = Picture("silver"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 5},
        {.Id = 92, .MyImage = Picture("gold"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 30},
        {.Id = 93, .MyImage = Picture("sweep"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 10},
        {.Id = 98, .MyImage = Picture("carnival"), .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = 80},
    };
}
