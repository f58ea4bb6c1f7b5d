#include "Features/Common/MyCustomScripts/HiddenGraphics.h"

#include "Features/Common/MyCustomScripts/PanelsManager.h"

static bool IsSharedDimming(const QQuickItem* item)
{
    if (!PanelsManager::Exists())
        return false;
    const auto& manager = PanelsManager::instance();
    return item == manager.SharedBlackImage || item == manager.FadingBlackImage;
}

void HiddenGraphics::Release(const QQuickItem* hidden)
{
    for (auto* item : hidden->childItems()) {
        const auto mayBeVisibleElsewhere = qobject_cast<MyCustomPanel*>(item) || IsSharedDimming(item);
        if (mayBeVisibleElsewhere)
            continue;
        const auto isShapeOrText = item->inherits("QQuickRectangle") || item->inherits("QQuickText");
        const auto hasGraphics = isShapeOrText && item->flags().testFlag(QQuickItem::ItemHasContents);
        if (hasGraphics) {
            item->update();
            item->setFlag(QQuickItem::ItemHasContents, false);
            _items.emplace_back(item);
        }
        Release(item);
    }
}

void HiddenGraphics::Restore()
{
    for (const auto& item : std::exchange(_items, {})) {
        if (!item)
            continue;
        item->setFlag(QQuickItem::ItemHasContents);
        item->update();
    }
}
