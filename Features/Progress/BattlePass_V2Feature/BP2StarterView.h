#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Introduces each event once, but never in the very first run.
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
