/*
 * Declares a panel that starts as not open and records its state in IsOpen.
 */
#pragma once

#include "Engine/SceneObject.h"

#include <QtQml>

/// A window of the interface.
class MyCustomPanel : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void OpenPanel();
    void ClosePanel();

    bool IsOpen = false;
};
