#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Shows whose turn it is and how much of it is left. The local player sits at the bottom.
class TurnView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isBottomInTurn MEMBER _isBottomInTurn NOTIFY changed)
    Q_PROPERTY(bool isTopInTurn MEMBER _isTopInTurn NOTIFY changed)
    Q_PROPERTY(qreal bottomTime MEMBER _bottomTime NOTIFY changed)
    Q_PROPERTY(qreal topTime MEMBER _topTime NOTIFY changed)

public:
    using SceneObject::SceneObject;

    /// This device decides the match: it is offline or against the computer.
    static bool IsOfflineOrBot();

signals:
    void changed();

protected:
    void Start() override;

private:
    void OnTurn(GameEntity seat);
    void OnDecreasingTimer(GameEntity timer);

    bool _isBottomInTurn = false;
    bool _isTopInTurn = false;
    /// What is left of the turn, from 1 to 0. Offline turns are not limited.
    qreal _bottomTime = 0;
    qreal _topTime = 0;
};
