#pragma once

#include "Engine/SceneObject.h"
#include "Features/Shell/TipsFeature/Components.h"

/// Emits `received` whenever the player earns points in a match against the computer.
class GamePointsReceivedView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

signals:
    void received(int points);

protected:
    void Start() override
    {
        Listen<Added<GamePointsReceived>>(game, [this](GameEntity points) { emit received(points.Get<GamePointsReceived>().PointsValue); });
    }
};
