#pragma once

#include <QQuickItem>
#include <vector>

/// Returns all items of type `Item` inside `root`, at any depth. They are in drawing order, except that `z` is ignored.
template <class Item>
std::vector<Item*> ItemsInside(const QQuickItem* root)
{
    std::vector<Item*> found;
    for (auto* child : root->childItems()) {
        if (auto* item = qobject_cast<Item*>(child))
            found.push_back(item);
        const auto deeper = ItemsInside<Item>(child);
        found.insert(found.end(), deeper.begin(), deeper.end());
    }
    return found;
}

inline void ShowItems(const QList<QQuickItem*>& items, bool isShown)
{
    for (auto* item : items)
        if (item)
            item->setVisible(isShown);
}
