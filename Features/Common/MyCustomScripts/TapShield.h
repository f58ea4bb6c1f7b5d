#pragma once

#include "Engine/SceneObject.h"

/// An item that can block all taps on itself and on its children.
class TapShield : public SceneObject {
    Q_OBJECT

public:
    explicit TapShield(QQuickItem* parent) : SceneObject(parent) { setFiltersChildMouseEvents(true); }

    /// Returns whether a tap at this point hits the item. While the item blocks taps, its touch area stays the same, even if the item
    /// shrinks or moves. This prevents a second tap on a closing window from hitting an item behind the window.
    bool contains(const QPointF& point) const override
    {
        return _isShield ? _covered.contains(mapToItem(parentItem(), point)) : SceneObject::contains(point);
    }

protected:
    void SwallowTaps(bool isShield)
    {
        _isShield = isShield;
        _covered = {position(), size()};
        setAcceptedMouseButtons(isShield ? Qt::AllButtons : Qt::NoButton);
    }

    bool childMouseEventFilter(QQuickItem* /*child*/, QEvent* /*event*/) override { return _isShield; }
    void mousePressEvent(QMouseEvent* /*event*/) override { }

private:
    bool _isShield = false;
    /// The item's area when it started to block taps, in its parent's coordinates.
    QRectF _covered;
};
