/*
 * Maps the anchor's centre into the coordinate system of the item's parent, where positions are
 * measured, then subtracts half the item's size to get its top left corner.
 */
#include "Engine/Placement.h"

#include <QQuickItem>

namespace Placement {

namespace {

QPointF CenterOf(const QQuickItem* item)
{
    return {item->width() / 2, item->height() / 2};
}

} // namespace

QPointF PositionOver(const QQuickItem* item, const QQuickItem* anchor)
{
    return anchor->mapToItem(item->parentItem(), CenterOf(anchor)) - CenterOf(item);
}

void CenterOver(QQuickItem* item, const QQuickItem* anchor)
{
    if (item && anchor)
        item->setPosition(PositionOver(item, anchor));
}

} // namespace Placement
