#pragma once

#include "Engine/SceneObject.h"

#include <QPointer>

/// The coins of a daily reward as one picture, which fades in where it stands and then darts to the balance.
class CreditHearts : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* image MEMBER Image)
    Q_PROPERTY(QQuickItem* destination READ Destination WRITE SetDestination)

public:
    using SceneObject::SceneObject;

    QQuickItem* Destination() const { return _destination; }
    void SetDestination(QQuickItem* destination) { _destination = destination; }

    QQuickItem* Image = nullptr;

protected:
    void Start() override;

private:
    void Show();
    void Fly();

    QPointer<QQuickItem> _destination;
};
