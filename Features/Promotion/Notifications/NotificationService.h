#pragma once

#include "Engine/SceneObject.h"
#include "Platform/Notices/LocalNotifications.h"
#include "Platform/Notices/PushMessages.h"

/// Schedules two reminders when the application is paused, if the player allows notifications: one for the evening, and one for a long
/// absence.
class NotificationService : public SceneObject, public Singleton<NotificationService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isAllowed READ IsAllowed NOTIFY changed)

public:
    static bool IsAllowed();
    /// Returns the number of seconds from `hour` and `minute` to the next 22:00.
    static int SecondsToEvening(int hour, int minute);

    void ScheduleLocalNotification(int delay, const QString& title, const QString& text);
    void CancelAllPendingLocalNotification() { Notifications.CancelAll(); }

    LocalNotifications Notifications;

protected:
    void Start() override;
    void OnApplicationPause(bool isPaused) override;

private:
    void SetNotifications();

    PushMessages _push;
};
