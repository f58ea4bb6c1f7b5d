#include "Engine/Placement.h"

#include <QQuickItem>

namespace Placement {

namespace {

QPointF Middle(const QQuickItem* item)
{
    return {item->width() / 2, item->height() / 2};
}

} // namespace

QPointF Over(const QQuickItem* item, const QQuickItem* anchor)
{
    return anchor->mapToItem(item->parentItem(), Middle(anchor)) - Middle(item);
}

void Put(QQuickItem* item, const QQuickItem* anchor)
{
    if (item && anchor)
        item->setPosition(Over(item, anchor));
}

} // namespace Placement
