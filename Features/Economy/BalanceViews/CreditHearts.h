#pragma once

#include "Engine/SceneObject.h"

#include <QPointer>

/// The coins of a daily reward as one picture, which fades in where it stands and then darts to the balance.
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
