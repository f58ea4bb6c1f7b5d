#pragma once

#include "Engine/SceneObject.h"

/// Opens the windows that announce a newer version.
class UpdateView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE static void OpenStore();

protected:
    void Start() override;
};
