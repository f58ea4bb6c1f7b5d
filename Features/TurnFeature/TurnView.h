#pragma once

#include "Engine/SceneObject.h"

#include <QtQml>

/// Shows whose turn it is and how much of it is left.
class TurnView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// This device decides the match: it is offline or against the computer.
    static bool IsOfflineOrBot();
};
