#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

using EmojiView = CatalogueItem;

/// The pictures that players send in place of words.
class EmojiService : public SceneObject, public Singleton<EmojiService> {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit EmojiService(QQuickItem* parent = nullptr);

    std::vector<EmojiView> EmojiViews;
};
