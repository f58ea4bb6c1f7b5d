#pragma once

#include <QDateTime>
#include <QTemporaryFile>
#include <QTimer>
#include <vector>

/// Hands notifications to the desktop's service when they fall due. They end with the process, and without such a
/// service nothing happens.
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
        /// An SVG file or resource.
        QString LargeIcon;
        QDateTime FireTime;
    };

    LocalNotifications();

    void RegisterChannel(Channel channel) { _channel = std::move(channel); }
    void Schedule(Notification notification);
    /// Those that wait, and those that are shown.
    void CancelAll();

    const std::vector<Notification>& Scheduled() const { return _scheduled; }

private:
    void ShowDue();
    void Show(const Notification& notification);
    QString CopyToFile(const QString& icon);

    Channel _channel;
    std::vector<Notification> _scheduled;
    std::vector<uint> _shown;
    /// Looks at the clock again and again, since a timer stands still while the machine sleeps.
    QTimer _checkTimer;
    QTemporaryFile _iconFile;
};
