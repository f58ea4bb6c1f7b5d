#pragma once

#include "Engine/SceneObject.h"

#include <QEasingCurve>

/// Lets the scene jump at the player for a moment. Sizes are how much of the scene can be seen: less is nearer.
class MyCustomCameraShaker : public SceneObject, public Singleton<MyCustomCameraShaker> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* cam MEMBER Cam)
    Q_PROPERTY(float inSize MEMBER InSize)
    Q_PROPERTY(float mainSize MEMBER MainSize)
    Q_PROPERTY(float firstShakeDuration MEMBER FirstShakeDuration)
    Q_PROPERTY(float secondShakeDuration MEMBER SecondShakeDuration)
    Q_PROPERTY(QEasingCurve firstEase MEMBER FirstEase)
    Q_PROPERTY(QEasingCurve secondEase MEMBER SecondEase)

public:
    Q_INVOKABLE void ShakeIt();

    /// What is seen through the camera.
    QQuickItem* Cam = nullptr;
    float InSize = 4.7f;
    float MainSize = 5;
    float FirstShakeDuration = 0.1f;
    float SecondShakeDuration = 0.2f;
    QEasingCurve FirstEase = QEasingCurve::OutQuad;
    QEasingCurve SecondEase = QEasingCurve::OutQuad;
};
