#pragma once

#include "Features/Common/GameController/GameController.h"

/// What is inside is shown in debug mode only.
class DebugItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

protected:
    void Start() override { setVisible(GameController::instance().IsDebugMode); }
};
