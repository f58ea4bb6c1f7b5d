#pragma once

#include "Engine/SceneObject.h"

/// What can take all taps, those on what is inside it too, and do nothing with them.
class TapShield : public SceneObject {
    Q_OBJECT

public:
    explicit TapShield(QQuickItem* parent) : SceneObject(parent) { setFiltersChildMouseEvents(true); }

    /// As a shield it covers all that it covered at first, however small or far away it is by now.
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
    /// In its parent.
    QRectF _covered;
};
