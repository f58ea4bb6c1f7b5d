/*
 * Defines the fixed list of avatar borders, with the picture of each and the way to get it. The
 * list is built on the first call and then shared by all callers.
 */
#include "Features/Economy/Catalogues/CatalogueKinds.h"

static QUrl BorderPicture(const QString& name)
{
    return "qrc:/Assets/Borders/border-" + name + ".svg";
}

const std::vector<CatalogueItem>& Catalogue::Borders()
{
    using enum ProductQuality;
    // Being static and const, the list never moves, so pointers to its items stay valid while the
    // program runs. Border 0 has no picture of its own, as it stands for the league's border.
    // Level requirements count in full here, because LevelRequirementOf uses the ratio 1 for
    // borders: border 5 really needs level 10. InBundle takes the item's id and then the bundle's,
    // so border 17 belongs to bundle 3.
    static const std::vector<CatalogueItem> items = {
        {.Id = 0, .Default = true},
        {.Id = 1, .MyImage = BorderPicture("tiles"), .Quality = Common},
        {.Id = 2, .MyImage = BorderPicture("roses"), .Quality = Rare},
        {.Id = 3, .MyImage = BorderPicture("ivy"), .Quality = Common},
        {.Id = 4, .MyImage = BorderPicture("pearls"), .Quality = Rare, .LevelRequirement = 5},
        {.Id = 5, .MyImage = BorderPicture("night"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 6, .MyImage = BorderPicture("frost"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 7, .MyImage = BorderPicture("rubies"), .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 8, .MyImage = BorderPicture("fire"), .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 9, .MyImage = BorderPicture("plus"), .Default = true, .UnlockMthd = UnlockMethod::Plus},
        {.Id = 10, .MyImage = BorderPicture("season"), .Quality = Epic, .BattlePass = true},
        {.Id = 11, .MyImage = BorderPicture("swords"), .Quality = Epic, .BattlePass = true},
        {.Id = 12, .MyImage = BorderPicture("baubles"), .Quality = Epic, .BattlePass = true},
        {.Id = 13, .MyImage = BorderPicture("clouds"), .Quality = Epic, .BattlePass = true},
        {.Id = 14, .MyImage = BorderPicture("blossoms"), .Quality = Epic, .BattlePass = true},
        {.Id = 15, .MyImage = BorderPicture("crayons"), .Quality = Epic, .BattlePass = true},
        {.Id = 16, .MyImage = BorderPicture("shells"), .Quality = Epic, .BattlePass = true},
        InBundle(17, 3, {.MyImage = BorderPicture("peaks")}),
        InBundle(18, 5, {.MyImage = BorderPicture("honeycomb")}),
        InBundle(19, 9, {.MyImage = BorderPicture("orbits")}),
    };
    return items;
}
