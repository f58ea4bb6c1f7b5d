#pragma once

#include "Engine/SceneObject.h"

#include <QStringList>

/// Displays the log on the screen if `DebugService::IsEnabled` is set. If `TURNONREPORTERONLYFORTHISBUILD` is set without debug mode, only
/// shows critical errors.
class LogViewer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList lines MEMBER _lines NOTIFY linesChanged)
    Q_PROPERTY(bool showsErrorsOnly MEMBER _showsErrorsOnly NOTIFY showsErrorsOnlyChanged)

signals:
    void linesChanged();
    void showsErrorsOnlyChanged();

protected:
    void Start() override;
    void Update() override;

private:
    QStringList _lines;
    int _linesSeen = 0;
    bool _showsErrorsOnly = false;
};
