#pragma once

#include <QDateTime>
#include <QTemporaryFile>
#include <QTimer>
#include <vector>

/// Passes notifications to the desktop's notification service when they are due. Scheduled notifications are lost when the process ends.
/// Nothing happens if there is no such service.
class LocalNotifications : public QObject {
public:
    struct Channel {
        QString Id;
        QString Name;
        QString Description;
    };

    struct Notification {
        QString Title;
        QString Text;
        /// The path of an SVG file, which may be a Qt resource.
        QString LargeIcon;
        QDateTime FireTime;
    };

    LocalNotifications();

    void RegisterChannel(Channel channel) { _channel = std::move(channel); }
    void Schedule(Notification notification);
    /// Removes the scheduled notifications, and closes those on the screen.
    void CancelAll();

    const std::vector<Notification>& Scheduled() const { return _scheduled; }

private:
    void ShowDue();
    void Show(const Notification& notification);
    QString CopyToFile(const QString& icon);

    Channel _channel;
    std::vector<Notification> _scheduled;
    std::vector<uint> _shown;
    /// Checks the time every second. A single long timer would stop while the machine sleeps.
    QTimer _checkTimer;
    QTemporaryFile _iconFile;
};
