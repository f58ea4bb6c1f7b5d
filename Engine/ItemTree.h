#pragma once

#include <QQuickItem>
#include <vector>

/// All items of one type inside `root`, in drawing order, whoever made them.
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
