#pragma once

#include "Engine/ItemTree.h"

#include <ranges>

/// Emits `pressed` when the player presses the back key, if this is the topmost visible `BackKey`. Put it into the item that should react
/// to the key: `BackKey { onPressed: … }`.
class BackKey : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

    /// Sends the key press to the topmost visible `BackKey` inside `scene`.
    static void Press(const QQuickItem* scene)
    {
        for (auto* key : ItemsInside<BackKey>(scene) | std::views::reverse)
            if (key->isVisible())
                return emit key->pressed();
    }

signals:
    void pressed();
};
