#include "Features/Common/MyCustomScripts/MyCustomPositioner.h"

#include "Engine/Placement.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"

static QQuickItem* AnchorOf(MyCustomPositioner::UiPosition position)
{
    using enum MyCustomPositioner::UiPosition;
    const auto& places = PanelsManager::instance();
    switch (position) {
    case Middle:
        return places.UiPosition_Mid;
    case AttachToLeft:
        return places.UiPosition_AttachToLeft;
    case AttachToRight:
        return places.UiPosition_AttachToRight;
    case AttachToBot:
        return places.UiPosition_AttachToBot;
    case AttachToTop:
        return places.UiPosition_AttachToTop;
    case SetToZero:
        break;
    }
    return nullptr;
}

MyCustomPositioner* MyCustomPositioner::Of(const QQuickItem* item)
{
    return item->findChild<MyCustomPositioner*>(QString(), Qt::FindDirectChildrenOnly);
}

void MyCustomPositioner::Place()
{
    if (std::exchange(IsPositioned, true))
        return;
    auto* item = parentItem();
    if (!CustomPos.isNull()) {
        item->setPosition(CustomPos);
        return;
    }
    if (Position == UiPosition::SetToZero)
        item->setPosition({});
    else
        Placement::Put(item, AnchorOf(Position));
    for (auto* other : PanelsToSort)
        Placement::Put(other, item);
}
