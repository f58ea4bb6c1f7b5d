#pragma once

#include "Engine/SceneObject.h"

/// The four ways to reach the studio. Each earns the achievement for it.
class ContactUsService : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE static void SendEmail();
    Q_INVOKABLE static void OpenTelegram();
    Q_INVOKABLE static void OpenReportPage();
    Q_INVOKABLE static void OpenContactUsPage();

    /// A build for Myket shows the channel only to those who have won ten online matches.
    Q_INVOKABLE static bool IsTelegramAllowed();
};
