#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// The window that asks whether to buy an item of any catalogue.
class ItemPurchaseView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap item MEMBER _item NOTIFY opened)

public:
    using SceneObject::SceneObject;

    /// By the number of `ItemKind`, for the window's buttons.
    Q_INVOKABLE int Kind() const { return static_cast<int>(_kind); }

signals:
    void opened();
    void closed();

protected:
    void Start() override;

private:
    template <class Window>
    void Follow(ItemKind kind);

    ItemKind _kind = ItemKind::Avatar;
    QVariantMap _item;
};
