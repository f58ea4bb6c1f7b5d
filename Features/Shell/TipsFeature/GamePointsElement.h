#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The notice of one capture's points. It is there once, and gone after its animation.
class GamePointsElement : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER Text NOTIFY changed)

public:
    void SetPoints(int pts);
    /// The end of the animation.
    Q_INVOKABLE void OnAnimationFinished() { deleteLater(); }

    QString Text;

signals:
    /// The animation may begin.
    void spawned();

protected:
    void Start() override { _spawn = Spawn(); }

private:
    Routine Spawn();

    Routine _spawn;
};
