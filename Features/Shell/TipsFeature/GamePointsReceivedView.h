#pragma once

#include "Engine/SceneObject.h"

/// Lets the points of every capture rise over the table.
class GamePointsReceivedView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* notice MEMBER Notice)
    Q_PROPERTY(QQuickItem* spawnTransform MEMBER SpawnTransform)

public:
    /// Makes a `GamePointsElement`.
    QQmlComponent* Notice = nullptr;
    QQuickItem* SpawnTransform = nullptr;

protected:
    void Start() override;

private:
    void Show(int points);
};
