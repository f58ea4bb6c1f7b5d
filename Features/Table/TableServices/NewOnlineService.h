#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class NewOnlineService : public SceneObject, public Singleton<NewOnlineService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* prohibittor MEMBER Prohibittor)
    Q_PROPERTY(bool firstTurnAlwaysMe MEMBER FirstTurnAlwaysMe)

public:
    /// Blocks taps until further notice, or gives them back 0.7 s from now.
    void TurnProhibitor(bool isOn);
    /// Blocks taps for a moment, as if the server were being asked.
    void TurnProhibitorForFakeOnline();
    /// Who was too quick to choose needn't tap again: this place of the window is tapped once taps count.
    Q_INVOKABLE void TapLater(QPointF place);
    void AddClickCooldownToCards();

    /// The creator of a room opens its match.
    bool FirstTurnAlwaysMe = false;

    QQuickItem* Prohibittor = nullptr;

private:
    Routine Uncover(float delay);

    std::optional<QPointF> _earlyTap;
};
