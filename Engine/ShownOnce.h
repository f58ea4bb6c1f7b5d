#pragma once

#include "Engine/SceneObject.h"

/// The root of `Lazy.qml`. Remembers whether it has ever been visible.
class ShownOnce : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool wasShown MEMBER _wasShown NOTIFY shown)

public:
    using SceneObject::SceneObject;

signals:
    void shown();

protected:
    void OnActivated() override
    {
        if (_wasShown)
            return;
        _wasShown = true;
        emit shown();
    }

private:
    bool _wasShown = false;
};
