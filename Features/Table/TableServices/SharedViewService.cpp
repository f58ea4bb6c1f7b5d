#include "Features/Table/TableServices/SharedViewService.h"

#include "Features/Common/SharedServices/DebugService.h"

#include <algorithm>

/// Returns the place with this index. If there are more cards than places, the additional cards share the last place.
const QQuickItem* SharedViewService::PlaceIn(const QQuickItem* places, int index)
{
    auto items = places->childItems();
    items.removeIf([](const QQuickItem* item) { return item->inherits("QQuickRepeater"); });
    return items.value(index, items.last());
}

const QQuickItem* SharedViewService::PlaceIn(const QQuickItem* placesByCount, int count, int index)
{
    return PlaceIn(PlaceIn(placesByCount, std::max(count, 1) - 1), index);
}

void SharedViewService::TurnProhibitor(float timer)
{
    prohibitCoroutine = Prohibit(timer);
}

Routine SharedViewService::Prohibit(float timer)
{
    DebugService::LogError(QString("turning on prohibitor: %1").arg(timer));
    if (!CardClickProhibitor)
        co_return;
    CardClickProhibitor->setVisible(true);
    co_await Seconds(timer);
    CardClickProhibitor->setVisible(false);
}
