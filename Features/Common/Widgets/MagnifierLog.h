#pragma once

#include "Features/Common/SharedServices/DebugService.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Logs when the player enlarges an image with `KestromMagnifier.qml`, and when they close it. QML can't call `DebugService` directly.
class MagnifierLog : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void OnMagnify(const QString& name) { DebugService::Log("Magnifying: " + name); }
    Q_INVOKABLE static void OnUnMagnify(const QString& name) { DebugService::Log("de Magnifying: " + name); }
};
