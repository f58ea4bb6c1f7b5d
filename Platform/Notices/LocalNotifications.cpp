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
    _watch.setInterval(1000);
    _watch.callOnTimeout([this] { ShowDue(); });
}

void LocalNotifications::Schedule(Notification notification)
{
    _scheduled.push_back(std::move(notification));
    _watch.start();
}

void LocalNotifications::CancelAll()
{
    _scheduled.clear();
    _watch.stop();
    for (const auto id : std::exchange(_shown, {}))
        CallDesktop("CloseNotification", {id});
}

void LocalNotifications::ShowDue()
{
    for (const auto& notification : std::exchange(_scheduled, {})) {
        if (notification.FireTime <= QDateTime::currentDateTimeUtc())
            Show(notification);
        else
            _scheduled.push_back(notification);
    }
    if (_scheduled.empty())
        _watch.stop();
}

void LocalNotifications::Show(const Notification& notification)
{
    constexpr uint replacesNone = 0;
    constexpr int usualDuration = -1;
    const auto call = CallDesktop("Notify",
        {QCoreApplication::applicationName(), replacesNone, FileOf(notification.LargeIcon), notification.Title, notification.Text,
            QStringList(), QVariantMap{{"category", "x-game." + _channel.Id}}, usualDuration});
    connect(new QDBusPendingCallWatcher(call, this), &QDBusPendingCallWatcher::finished, this, [this](QDBusPendingCallWatcher* watcher) {
        if (const QDBusPendingReply<uint> id = *watcher; id.isValid())
            _shown.push_back(id.value());
        watcher->deleteLater();
    });
}

/// The desktop can't read the application's resources.
QString LocalNotifications::FileOf(const QString& icon)
{
    QFile source(icon);
    _icon.setFileTemplate(QDir::tempPath() + "/notification-XXXXXX.svg");
    if (!source.open(QFile::ReadOnly) || !_icon.open())
        return {};
    _icon.resize(0);
    _icon.write(source.readAll());
    _icon.close();
    return _icon.fileName();
}
