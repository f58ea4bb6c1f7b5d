#pragma once

#include "Engine/SceneObject.h"

/// Opens the windows about newer versions.
class UpdateView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE static void OpenStore();

protected:
    void Start() override;
};
