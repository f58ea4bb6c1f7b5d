#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

class NewOnlineService : public SceneObject, public Singleton<NewOnlineService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* prohibittor MEMBER Prohibittor)

public:
    using SceneObject::SceneObject;

    /// Blocks taps for a moment, as if the server were being asked.
    void TurnProhibitorForFakeOnline();
    void AddClickCooldownToCards();

    /// Debug: the opponent's hand lies open.
    static inline bool showOpponentsCards = false;

    QQuickItem* Prohibittor = nullptr;
};
