/*
 * Fills the list of borders with their pictures, qualities and conditions for getting them.
 */
#include "Features/Profile/BordersFeature/BordersService.h"

// Only the distinctive part of the file name is passed, so "tiles" becomes "border-tiles.svg".
static QUrl Picture(const QString& name)
{
    return "qrc:/Assets/Borders/border-" + name + ".svg";
}

BordersService::BordersService(QQuickItem* parent) : SceneObject(parent)
{
    using enum ProductQuality;
    // This assignment replaces the whole list from the member's initializer. Ids match the
    // positions in the list, and 0 has no picture because the league's frame is shown instead.
    BordersViews = {
        {.Id = 0, .Default = true},
        {.Id = 1, .MyImage = Picture("tiles"), .Quality = Common},
        {.Id = 2, .MyImage = Picture("roses"), .Quality = Rare},
        {.Id = 3, .MyImage = Picture("ivy"), .Quality = Common},
        {.Id = 4, .MyImage = Picture("pearls"), .Quality = Rare, .LevelRequirement = 5},
        {.Id = 5, .MyImage = Picture("night"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 6, .MyImage = Picture("frost"), .Quality = Epic, .LevelRequirement = 10},
        {.Id = 7, .MyImage = Picture("rubies"), .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 8, .MyImage = Picture("fire"), .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 9, .MyImage = Picture("plus"), .Default = true, .UnlockMthd = UnlockMethod::Plus},
        {.Id = 10, .MyImage = Picture("season"), .Quality = Epic, .BattlePass = true},
    };
}
