#include "Engine/Device.h"

#include "Engine/Configuration.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QDir>

QString Device::Profile;
QString Device::Game;
std::function<QDateTime()> Device::OtherClock;

QString Device::Id()
{
    if (const auto chosen = Configuration::Text("Device/Id"); !chosen.isEmpty())
        return chosen;
    auto machine = QString::fromLatin1(QSysInfo::machineUniqueId());
    if (machine.isEmpty())
        machine = QSysInfo::machineHostName();
    QStringList who{"FishingCards", machine, QDir::homePath(), Profile};
    if (!Game.isEmpty())
        who << Game;
    return QCryptographicHash::hash(who.join('\n').toUtf8(), QCryptographicHash::Sha256).toHex().left(32);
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
