#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Determines what the player can do next, as a hint for beginners.
class TurnHint : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(TurnHint::Step step MEMBER _step NOTIFY changed)
    Q_PROPERTY(QString sum MEMBER _sum NOTIFY changed)

public:
    enum Step { Nothing, Wait, Drop, MakeEleven, MakeSame, TakeTwin, ChooseAndPress, PairFaces, KeepJack };
    Q_ENUM(Step)

protected:
    void Update() override;

private:
    Step _step = Nothing;
    QString _sum;
    GameEntity _droppedInLastFrame;
};
