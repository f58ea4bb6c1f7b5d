#pragma once

#include "Features/Promotion/AdFeature/Components.h"

#include <QtQml/qqmlregistration.h>

/// The mediator's tools for developers. They do nothing outside debug mode, and leave the cache alone.
class AdDiagnostics : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void DiagnosticsReport();
    Q_INVOKABLE static void TestInitAdmob();
    /// By the name of an `AdProviderType`.
    Q_INVOKABLE static void ShowTestAd(const QString& providerName);
};
