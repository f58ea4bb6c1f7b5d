/*
 * Positions the parent item once, on activation, and `IsPositioned` turns later calls of `Place`
 * into no-ops. The parent gets its place first, because the items in `PanelsToSort` are then
 * centred over it.
 */
#include "Features/Common/MyCustomScripts/MyCustomPositioner.h"

#include "Engine/Placement.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"

MyCustomPositioner* MyCustomPositioner::FindIn(const QQuickItem* item)
{
    return item->findChild<MyCustomPositioner*>(QString(), Qt::FindDirectChildrenOnly);
}

void MyCustomPositioner::Place()
{
    if (IsPositioned)
        return;
    IsPositioned = true;
    auto* item = parentItem();
    if (!CustomPos.isNull()) {
        item->setPosition(CustomPos);
        return;
    }
    if (Position == UiPosition::SetToZero)
        item->setPosition({});
    else
        Placement::CenterOver(item, PanelsManager::instance().UiPositions.value(static_cast<int>(Position)));
    for (auto* panelForSamePlace : PanelsToSort)
        Placement::CenterOver(panelForSamePlace, item);
}
