#pragma once

#include "Engine/SceneObject.h"

/// The four ways to contact the studio. Using any of them earns the same achievement.
class ContactUsService : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE static void SendEmail();
    Q_INVOKABLE static void OpenTelegram();
    Q_INVOKABLE static void OpenReportPage();
    Q_INVOKABLE static void OpenContactUsPage();

    /// Returns whether the player can open the Telegram channel. In builds for the Myket store, they must have won ten online matches.
    Q_INVOKABLE static bool IsTelegramAllowed();
};
