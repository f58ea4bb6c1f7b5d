#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class NewOnlineService : public SceneObject, public Singleton<NewOnlineService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool firstTurnAlwaysMe MEMBER FirstTurnAlwaysMe)

public:
    /// Keeps tapped cards waiting until further notice, or for another 0.9 s.
    void TurnProhibitor(bool isOn);
    /// Keeps them waiting for a moment, as if the server were being asked.
    void TurnProhibitorForFakeOnline();
    void AddClickCooldownToCards();

    /// The creator of a room opens its match.
    bool FirstTurnAlwaysMe = false;

    /// While it is on, a tapped card waits.
    bool Prohibittor = false;

private:
    Routine EndProhibition(float delay);
};
