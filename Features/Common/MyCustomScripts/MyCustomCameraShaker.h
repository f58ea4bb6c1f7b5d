#pragma once

#include "Engine/SceneObject.h"
#include "Engine/Tween.h"

/// Emphasises an event at the table, such as a sweep, by briefly zooming in. Despite its name, it doesn't shake anything.
class MyCustomCameraShaker : public SceneObject, public Singleton<MyCustomCameraShaker> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* cam MEMBER Cam)

public:
    void ShakeIt() const
    {
        constexpr float nearer = 5 / 4.88f;
        if (Cam)
            Tween::Scale(Cam, nearer, 0.1f, QEasingCurve::OutQuad, [this] { Tween::Scale(Cam, 1, 0.2f); });
    }

    /// The item that `ShakeIt` enlarges to zoom in.
    QQuickItem* Cam = nullptr;
};
