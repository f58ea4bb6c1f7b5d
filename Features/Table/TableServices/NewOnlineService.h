#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class NewOnlineService : public SceneObject, public Singleton<NewOnlineService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool firstTurnAlwaysMe MEMBER FirstTurnAlwaysMe)

public:
    /// On: tapped cards wait from now on. Off: they wait for another 0.9 s. No rule needs it yet: they use the pulse below,
    /// and the deal has the `TurnProhibitor` of `SharedViewService`.
    void TurnProhibitor(bool isOn);
    /// Lets tapped cards wait for a moment, as if the server were being asked.
    void TurnProhibitorForFakeOnline();
    void AddClickCooldownToCards();

    /// The creator of a room opens its match.
    bool FirstTurnAlwaysMe = false;

    /// Tapped cards wait until this is off.
    bool Prohibittor = false;

private:
    Routine EndProhibition(float delay);
};
