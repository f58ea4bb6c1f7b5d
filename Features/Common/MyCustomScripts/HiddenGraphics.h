#pragma once

#include <QPointer>
#include <QQuickItem>
#include <vector>

/// Frees the scene graph nodes of the rectangles and texts inside a hidden item. Otherwise, Qt would keep these nodes in memory. With the
/// software renderer, they include an image for every rounded rectangle.
class HiddenGraphics {
public:
    void Release(const QQuickItem* hidden);
    /// Makes the items drawable again. Call it when they become visible.
    void Restore();

private:
    std::vector<QPointer<QQuickItem>> _items;
};
