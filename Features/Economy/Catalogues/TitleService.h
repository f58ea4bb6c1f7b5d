#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

using TitleView = CatalogueItem;

/// What players are called under their names.
class TitleService : public SceneObject, public Singleton<TitleService> {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit TitleService(QQuickItem* parent = nullptr);

    std::vector<TitleView> TitleViews;
};
