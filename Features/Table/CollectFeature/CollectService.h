#pragma once

#include "Engine/SceneObject.h"

/// Emits a signal when cards are captured, so that the table lights up.
class CollectService : public SceneObject, public Singleton<CollectService> {
    Q_OBJECT
    QML_ELEMENT

signals:
    void showCollectBg();
};
