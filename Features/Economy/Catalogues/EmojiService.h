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

    /// One sticker is a toss of a coin. Its other face is never offered.
    static constexpr int Heads = 261;
    static constexpr int Tails = 262;

    std::vector<EmojiView> EmojiViews;
};
