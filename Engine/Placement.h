#pragma once

#include <QPointF>

class QQuickItem;

/// Positions items relative to each other, even if their parents, scales and rotations differ.
namespace Placement {

/// Returns the position at which `item` is centred over `anchor`.
QPointF PositionOver(const QQuickItem* item, const QQuickItem* anchor);

void CenterOver(QQuickItem* item, const QQuickItem* anchor);

} // namespace Placement
