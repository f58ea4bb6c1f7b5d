#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

using BordersView = CatalogueItem;

/// The frames around avatars. Border 0 is that of the player's league.
class BordersService : public SceneObject, public Singleton<BordersService> {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit BordersService(QQuickItem* parent = nullptr);

    std::vector<BordersView> BordersViews;
};
