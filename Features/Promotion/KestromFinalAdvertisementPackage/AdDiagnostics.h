#pragma once

#include "Features/Promotion/AdFeature/Components.h"

#include <QtQml/qqmlregistration.h>

/// Developer tools for the ad mediator. They only work in debug mode.
class AdDiagnostics : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void DiagnosticsReport();
    Q_INVOKABLE static void TestInitAdmob();
    /// Loads and shows an ad. `providerName` is the name of an `AdProviderType`.
    Q_INVOKABLE static void ShowTestAd(const QString& providerName);
};
