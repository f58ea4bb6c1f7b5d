#include "Features/Economy/CardBackFeature/CardBackService.h"

static QUrl Picture(const QString& name)
{
    return "qrc:/Assets/CardBacks/card-back-" + name + ".svg";
}

CardBackService::CardBackService(QQuickItem* parent) : SceneObject(parent)
{
    using enum FestivalMode;
    using enum ProductQuality;
    CardBackViews = {
        {.Id = 0, .MyImage = Picture("stars"), .Default = true},
        {.Id = 1, .MyImage = Picture("roses"), .Default = true},
        {.Id = 2, .MyImage = Picture("waves"), .Quality = Common},
        {.Id = 3, .MyImage = Picture("christmas"), .Quality = Rare, .FestivalObjectMode = Christmas},
        {.Id = 4, .MyImage = Picture("yalda"), .Quality = Rare, .FestivalObjectMode = Yalda},
        {.Id = 5, .MyImage = Picture("nowruz"), .Quality = Rare, .FestivalObjectMode = Nowruz},
    };
}
