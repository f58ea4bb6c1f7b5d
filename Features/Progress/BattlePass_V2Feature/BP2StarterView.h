#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Introduces each new battle pass event once, after the application has started. New players don't see the introduction in their first
/// session.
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
