/*
 * Stops the rectangles and texts below a hidden item from painting, and records them in `_items`
 * so that `Restore` can turn on exactly these again.
 */
#include "Features/Common/MyCustomScripts/ShelvedPaint.h"

#include "Features/Common/MyCustomScripts/PanelsManager.h"

static bool IsSharedDimming(const QQuickItem* item)
{
    if (!PanelsManager::Exists())
        return false;
    const auto& manager = PanelsManager::instance();
    return item == manager.SharedBlackImage || item == manager.FadingBlackImage;
}

void ShelvedPaint::Shelve(const QQuickItem* hidden)
{
    for (auto* item : hidden->childItems()) {
        // A panel inside, or the shared dimming, may have been moved to another place where it is seen.
        if (qobject_cast<MyCustomPanel*>(item) || IsSharedDimming(item))
            continue;
        // Items that don't paint anyway aren't recorded, so `Restore` can't turn them on by
        // mistake.
        if (item->flags().testFlag(QQuickItem::ItemHasContents) && (item->inherits("QQuickRectangle") || item->inherits("QQuickText"))) {
            // `update()` needs `ItemHasContents`, so it comes before the flag is cleared here, and
            // after it is set in `Restore`.
            item->update();
            item->setFlag(QQuickItem::ItemHasContents, false);
            _items.emplace_back(item);
        }
        Shelve(item);
    }
}

void ShelvedPaint::Restore()
{
    for (const auto& item : std::exchange(_items, {})) {
        if (!item)
            continue;
        item->setFlag(QQuickItem::ItemHasContents);
        item->update();
    }
}
