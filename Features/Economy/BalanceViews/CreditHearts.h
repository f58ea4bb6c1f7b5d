#pragma once

#include "Engine/SceneObject.h"

#include <QPointer>

/// Shows a picture of coins (not hearts) when the player receives coins as a daily reward. The picture fades in and then flies to the
/// balance.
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
