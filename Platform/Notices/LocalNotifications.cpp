/*
 * Holds scheduled notifications in memory, checks them once a second, and passes the due ones to
 * the desktop over the D-Bus session bus. The calls don't block: the id of a shown notification
 * arrives in a later reply and is kept, so that CancelAll can close it. The timer runs only while
 * something is scheduled.
 */
#include "Platform/Notices/LocalNotifications.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QDir>
#include <utility>

static QDBusPendingCall CallDesktop(const QString& method, const QVariantList& arguments)
{
    constexpr auto service = "org.freedesktop.Notifications";
    auto call = QDBusMessage::createMethodCall(service, "/org/freedesktop/Notifications", service, method);
    call.setArguments(arguments);
    return QDBusConnection::sessionBus().asyncCall(call);
}

LocalNotifications::LocalNotifications()
{
    _checkTimer.setInterval(1000);
    _checkTimer.callOnTimeout([this] { ShowDue(); });
}

void LocalNotifications::Schedule(Notification notification)
{
    _scheduled.push_back(std::move(notification));
    // Starting a running timer restarts its interval, so the next check comes a full second after
    // the latest call.
    _checkTimer.start();
}

void LocalNotifications::CancelAll()
{
    _scheduled.clear();
    _checkTimer.stop();
    for (const auto id : std::exchange(_shown, {}))
        CallDesktop("CloseNotification", {id});
}

void LocalNotifications::ShowDue()
{
    // The list is taken out first, so that notifications that aren't due can be put back without
    // changing the list being walked.
    for (const auto& notification : std::exchange(_scheduled, {})) {
        if (notification.FireTime <= QDateTime::currentDateTimeUtc())
            Show(notification);
        else
            _scheduled.push_back(notification);
    }
    if (_scheduled.empty())
        _checkTimer.stop();
}

void LocalNotifications::Show(const Notification& notification)
{
    constexpr uint replacesNone = 0;
    constexpr int usualDuration = -1;
    const QStringList noButtons;
    const QVariantMap hints{{"category", "x-game." + _channel.Id}};
    const auto call = CallDesktop("Notify",
        {QCoreApplication::applicationName(), replacesNone, CopyToFile(notification.LargeIcon), notification.Title, notification.Text,
            noButtons, hints, usualDuration});
    const auto storeId = [this](QDBusPendingCallWatcher* watcher) {
        const QDBusPendingReply<uint> id = *watcher;
        // An error reply, for example when no notification service is running, holds no id, so
        // there is nothing to close later.
        if (id.isValid())
            _shown.push_back(id.value());
        watcher->deleteLater();
    };
    connect(new QDBusPendingCallWatcher(call, this), &QDBusPendingCallWatcher::finished, this, storeId);
}

/// Copies the icon to a temporary file, because the desktop can't read Qt resources.
QString LocalNotifications::CopyToFile(const QString& icon)
{
    QFile source(icon);
    _iconFile.setFileTemplate(QDir::tempPath() + "/notification-XXXXXX.svg");
    // If this fails, the notification is still sent, with an empty icon path.
    if (!source.open(QFile::ReadOnly) || !_iconFile.open())
        return {};
    // Reopening the temporary file keeps its contents, so a shorter icon would otherwise end with
    // the rest of the previous one.
    _iconFile.resize(0);
    _iconFile.write(source.readAll());
    // Closing writes out buffered data before the desktop is given the path.
    _iconFile.close();
    return _iconFile.fileName();
}
