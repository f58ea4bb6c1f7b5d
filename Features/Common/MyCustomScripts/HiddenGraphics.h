#pragma once

#include <QPointer>
#include <QQuickItem>
#include <vector>

/// Frees the scene graph nodes of the rectangles and texts inside a hidden item. Otherwise, Qt would keep them in memory.
class HiddenGraphics {
public:
    void Release(const QQuickItem* hidden);
    /// Makes the items drawable again. Call it when they become visible.
    void Restore();

private:
    std::vector<QPointer<QQuickItem>> _items;
};
