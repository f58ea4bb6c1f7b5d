#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Sends what players write about bugs. The back end keeps the newest report of each and how many there were.
class ReportBugService : public SceneObject, public Singleton<ReportBugService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* thanksForReporting MEMBER ThanksForReporting)

public:
    /// Thanks in every case; an empty report is not sent.
    Q_INVOKABLE void SendReport(const QString& text);

    MyCustomPanel* ThanksForReporting = nullptr;
};
