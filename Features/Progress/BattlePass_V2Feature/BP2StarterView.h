#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Opens an introduction to a new event after the application has started. Skips the first start at which a battle pass is available.
class BP2StarterView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

protected:
    void Start() override;

private:
    Routine IntroduceEvent();

    bool _hasMenuAppeared = false;
    Routine _introduction;
};
