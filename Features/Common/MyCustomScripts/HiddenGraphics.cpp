#include "Features/Common/MyCustomScripts/HiddenGraphics.h"

#include "Features/Common/MyCustomScripts/PanelsManager.h"

static bool IsSharedDimming(const QQuickItem* item)
{
    if (!PanelsManager::Exists())
        return false;
    const auto& manager = PanelsManager::instance();
    return item == manager.SharedBlackImage || item == manager.FadingBlackImage;
}

/// Makes Qt free the item's scene graph nodes when it next updates the item. The update is requested before `ItemHasContents` is cleared,
/// because Qt ignores `update` for items without contents.
static void FreeDrawingData(QQuickItem& item)
{
    item.update();
    item.setFlag(QQuickItem::ItemHasContents, false);
}

void HiddenGraphics::Release(const QQuickItem* hidden)
{
    for (auto* item : hidden->childItems()) {
        const auto mayBeVisibleElsewhere = qobject_cast<MyCustomPanel*>(item) || IsSharedDimming(item);
        if (mayBeVisibleElsewhere)
            continue;
        const auto keepsDrawingDataWhileHidden = item->inherits("QQuickRectangle") || item->inherits("QQuickText");
        const auto hasDrawingData = keepsDrawingDataWhileHidden && item->flags().testFlag(QQuickItem::ItemHasContents);
        if (hasDrawingData) {
            FreeDrawingData(*item);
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
