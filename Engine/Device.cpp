#include "Engine/Device.h"

#include "Engine/Configuration.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QDir>
#include <QSaveFile>
#include <QUuid>

QString Device::Profile;
QString Device::Game;
std::function<QDateTime()> Device::OtherClock;

static QString machine;

/// Players from before such ids were kept are known by the machine's name.
static QString NewMachineId(const QDir& folder)
{
    const auto isNew = folder.entryList({"preferences*.json"}).isEmpty();
    return isNew ? QUuid::createUuid().toString(QUuid::Id128) : QSysInfo::machineHostName();
}

void Device::KnowMachine(const QString& folder, const QString& ownId)
{
    machine = ownId;
    if (!machine.isEmpty())
        return;
    const auto file = folder + "/machine-id";
    if (QFile kept(file); kept.open(QFile::ReadOnly))
        machine = QString::fromUtf8(kept.readAll());
    if (!machine.isEmpty())
        return;
    machine = NewMachineId(folder);
    // If it were lost while the preferences are kept, all phones would be known by the same name.
    if (QSaveFile kept(file); kept.open(QFile::WriteOnly)) {
        kept.write(machine.toUtf8());
        kept.commit();
    }
}

QString Device::Id()
{
    if (const auto chosen = Configuration::Text("Device/Id"); !chosen.isEmpty())
        return chosen;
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
