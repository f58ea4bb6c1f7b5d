#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <QtQml>

/// What the views of the table share: its places, and what keeps fingers off the cards.
class SharedViewService : public SceneObject, public Singleton<SharedViewService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* cardClickProhibitor MEMBER CardClickProhibitor)

public:
    using SceneObject::SceneObject;

    /// Keeps cards from being tapped for so many seconds from now.
    void TurnProhibitor(float timer);
    /// Gives the cards back 2 s from now, after a window that kept fingers off them.
    void TurnOnObjectInteractionAfterDelay();

    QQuickItem* CardClickProhibitor = nullptr;
    /// What the sweeps of the current capture earn the local player.
    int PointsCollectedThisRound = 0;

private:
    Routine Prohibit(float timer);
    Routine TurnOnObjectInteraction();

    Routine prohibitCoroutine;
    Routine _turnOnObjectInteractionCoroutine;
};
