#pragma once

#include "Engine/SceneObject.h"

/// How long a turn may take, in seconds.
class TurnTimerService : public SceneObject, public Singleton<TurnTimerService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float turboTurnTime MEMBER TurboTurnTime)
    Q_PROPERTY(float normalGameTurnTime MEMBER NormalGameTurnTime)
    Q_PROPERTY(float firstRoundExteraTime MEMBER FirstRoundExteraTime)

public:
    float TurboTurnTime = 10;
    float NormalGameTurnTime = 20;
    /// On top, for the first turn of a hand.
    float FirstRoundExteraTime = 5;
};
