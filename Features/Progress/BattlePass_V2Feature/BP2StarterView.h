#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Opens an introduction to each new event, but not during the first run of a new installation.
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
