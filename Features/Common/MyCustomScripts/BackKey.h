#pragma once

#include "Engine/ItemTree.h"

#include <ranges>

/// Stands in what answers the back key while it is seen: `BackKey { onPressed: … }`.
class BackKey : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

    /// The uppermost inside `scene` gets it.
    static void Press(const QQuickItem* scene)
    {
        for (auto* key : ItemsInside<BackKey>(scene) | std::views::reverse)
            if (key->isVisible())
                return emit key->pressed();
    }

signals:
    void pressed();
};
