#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class NewOnlineService : public SceneObject, public Singleton<NewOnlineService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool firstTurnAlwaysMe MEMBER FirstTurnAlwaysMe)

public:
    /// If `isOn` is true, starts delaying taps on cards. If it is false, stops delaying them after 0.9 seconds. Unused at present.
    void TurnProhibitor(bool isOn);
    /// Delays taps on cards for less than a second. Used in online matches against the computer, so that they feel like matches on the
    /// room server, which has to confirm each move.
    void TurnProhibitorForFakeOnline();
    void AddClickCooldownToCards();

    /// If true, the player who creates a room has the first turn. Otherwise the first turn is random.
    bool FirstTurnAlwaysMe = false;

    /// While this is true, taps on cards are delayed.
    bool Prohibittor = false;

private:
    Routine EndProhibition(float delay);
};
