#include "Engine/Device.h"

#include "Engine/Configuration.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QDir>

QString Device::Profile;
std::function<QDateTime()> Device::OtherClock;

QString Device::Id()
{
    if (const auto chosen = Configuration::Text("Device/Id"); !chosen.isEmpty())
        return chosen;
    auto machine = QString::fromLatin1(QSysInfo::machineUniqueId());
    if (machine.isEmpty())
        machine = QSysInfo::machineHostName();
    const auto who = QStringList{"FishingCards", machine, QDir::homePath(), Profile}.join('\n');
    return QCryptographicHash::hash(who.toUtf8(), QCryptographicHash::Sha256).toHex().left(32);
}

QString Device::Model()
{
    return QSysInfo::prettyProductName();
}

QDateTime Device::Now()
{
    return OtherClock ? OtherClock() : QDateTime::currentDateTime();
}

void Device::Quit()
{
    QMetaObject::invokeMethod(qApp, &QCoreApplication::quit, Qt::QueuedConnection);
}
