/*
 * Shows an item only if debug mode is on when `Start` runs.
 */
#pragma once

#include "Features/Common/GameController/GameController.h"

class DebugItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

protected:
    void Start() override { setVisible(GameController::instance().IsDebugMode); }
};
