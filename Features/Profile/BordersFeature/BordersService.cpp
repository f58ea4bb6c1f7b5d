#include "Features/Profile/BordersFeature/BordersService.h"

static QUrl Picture(const QString& name)
{
    return "qrc:/Assets/Borders/border-" + name + ".svg";
}

BordersService::BordersService(QQuickItem* parent) : SceneObject(parent)
{
    using enum ProductQuality;
    BordersViews = {
        {.Id = 0, .Default = true},
        {.Id = 1, .MyImage = Picture("tiles"), .Quality = Common},
        {.Id = 2, .MyImage = Picture("roses"), .Quality = Rare},
    };
}
