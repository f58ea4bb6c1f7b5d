#pragma once

#include "Engine/SceneObject.h"

/// Lights the table up when cards are captured.
class CollectService : public SceneObject, public Singleton<CollectService> {
    Q_OBJECT
    QML_ELEMENT

signals:
    void showCollectBg();
};
