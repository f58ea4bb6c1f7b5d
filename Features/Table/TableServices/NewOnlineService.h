#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class NewOnlineService : public SceneObject, public Singleton<NewOnlineService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool firstTurnAlwaysMe MEMBER FirstTurnAlwaysMe)

public:
    /// If `isOn` is true, starts to delay taps on cards. If it is false, taps are accepted again 0.9 seconds later. No system uses this
    /// function at present.
    void TurnProhibitor(bool isOn);
    /// Delays taps on cards for less than a second, as if a server had to respond first.
    void TurnProhibitorForFakeOnline();
    void AddClickCooldownToCards();

    /// If true, the player who creates a room has the first turn. Otherwise the first turn is random.
    bool FirstTurnAlwaysMe = false;

    /// While this is true, taps on cards are delayed.
    bool Prohibittor = false;

private:
    Routine EndProhibition(float delay);
};
