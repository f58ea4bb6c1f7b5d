#pragma once

#include "Engine/SceneObject.h"

/// A hand that shows the player where to tap.
class PointingHand : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF pos MEMBER Pos)

public:
    Q_INVOKABLE void Show();

    /// Where it appears, unless it is to stay where the scene has it.
    QPointF Pos;

signals:
    /// The hand is there and taps.
    void handClick();
};
