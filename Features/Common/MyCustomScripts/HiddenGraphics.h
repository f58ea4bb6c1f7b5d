#pragma once

#include <QPointer>
#include <QQuickItem>
#include <vector>

/// Qt keeps what it has prepared for drawing a hidden item, which is a picture for every rounded rectangle.
/// This lets go of it for the rectangles and texts of something that stays hidden for long.
class HiddenGraphics {
public:
    void Release(const QQuickItem* hidden);
    /// Before it is seen again.
    void Restore();

private:
    std::vector<QPointer<QQuickItem>> _items;
};
