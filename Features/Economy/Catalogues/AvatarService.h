/*
 * Declares a singleton scene object that holds the avatars as a public list of catalogue items.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

using AvatarView = CatalogueItem;

/// The faces that players wear.
class AvatarService : public SceneObject, public Singleton<AvatarService> {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit AvatarService(QQuickItem* parent = nullptr);

    std::vector<AvatarView> AvatarViews;
};
