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

void Reparent(QQuickItem* item, QQuickItem* parent)
{
    if (!item || !parent)
        return;
    const auto middle = item->mapToItem(parent, Middle(item));
    item->setParentItem(nullptr);
    item->setParentItem(parent);
    item->setPosition(middle - Middle(item));
}

} // namespace Placement
