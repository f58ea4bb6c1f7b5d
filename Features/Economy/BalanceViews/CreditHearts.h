#pragma once

#include "Engine/SceneObject.h"

#include <QPointer>

/// Animates the coins that the player receives as a daily reward. An image of coins fades in and then flies to the balance.
class CreditHearts : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* image MEMBER Image)
    Q_PROPERTY(QQuickItem* destination MEMBER Destination)

public:
    QQuickItem* Image = nullptr;
    QPointer<QQuickItem> Destination;

protected:
    void Start() override;

private:
    void FadeIn();
    void FlyToBalance();
    void FadeOut();
};
