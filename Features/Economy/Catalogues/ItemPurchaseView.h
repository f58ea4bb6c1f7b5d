#pragma once

#include "Engine/SceneObject.h"

/// Asks the player to confirm the purchase of a catalogue item.
class ItemPurchaseView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap item MEMBER _item NOTIFY opened)

public:
    Q_INVOKABLE static void Accept();
    Q_INVOKABLE static void Decline();

signals:
    void opened();
    void closed();

protected:
    void Start() override;

private:
    QVariantMap _item;
};
