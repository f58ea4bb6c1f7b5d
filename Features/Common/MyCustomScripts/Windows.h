#pragma once

#include "Features/Common/MyCustomScripts/PanelsManager.h"

/// Opens and closes the windows of other features, by their `objectName`: `Windows.Open("shop")`.
class Windows : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Without a scene they do nothing.
    Q_INVOKABLE static void Open(const QString& name);
    Q_INVOKABLE static void Close(const QString& name);
    /// Every page, and every window that the player could tap away.
    static void CloseAll();

    /// The player is on the menu with nothing open and no search running: a window may open by itself.
    static bool IsMenuFree();
};
