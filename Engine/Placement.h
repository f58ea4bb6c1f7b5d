#pragma once

#include <QPointF>

class QQuickItem;

/// Where items stand among each other, whatever their parents, scales and rotations.
namespace Placement {

/// The position that puts the middle of `item` over the middle of `anchor`.
QPointF PositionOver(const QQuickItem* item, const QQuickItem* anchor);

void CenterOver(QQuickItem* item, const QQuickItem* anchor);

} // namespace Placement
