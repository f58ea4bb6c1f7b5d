#pragma once

#include "Engine/SceneObject.h"

#include <QtQml>

/// Lights the table up when cards are captured.
class CollectService : public SceneObject, public Singleton<CollectService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void ShowCollectBg(int /*numberOfCards*/) { }
};
