#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Sends bug reports to the back end, which stores each player's last report and the number of their reports.
class ReportBugService : public SceneObject, public Singleton<ReportBugService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* thanksForReporting MEMBER ThanksForReporting)

public:
    /// Sends the report and thanks the player. An empty report isn't sent, but the player is still thanked.
    Q_INVOKABLE void SendReport(const QString& text);

    MyCustomPanel* ThanksForReporting = nullptr;
};
