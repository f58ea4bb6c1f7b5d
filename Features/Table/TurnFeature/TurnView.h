#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Shows whose turn it is. The local player sits at the bottom.
class TurnView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isBottomInTurn MEMBER _isBottomInTurn NOTIFY changed)
    Q_PROPERTY(bool isTopInTurn MEMBER _isTopInTurn NOTIFY changed)

protected:
    void Start() override;

private:
    void OnTurn(GameEntity seat);

    bool _isBottomInTurn = false;
    bool _isTopInTurn = false;
};
