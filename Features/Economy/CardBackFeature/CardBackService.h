/*
 * Declares a singleton scene object that owns a list of card backs, which its constructor fills.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

using CardBackView = CatalogueItem;

/// The backs of cards.
class CardBackService : public SceneObject, public Singleton<CardBackService> {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit CardBackService(QQuickItem* parent = nullptr);

    std::vector<CardBackView> CardBackViews;
};
