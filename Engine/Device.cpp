#include "Engine/Device.h"

#include "Engine/Configuration.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QDir>
#include <QUuid>
#include <unistd.h>

QString Device::Profile;
QString Device::Game;
std::function<QDateTime()> Device::TestClock;

static QString machine;

/// Players from before such ids were kept are known by the machine's name.
static bool IsKnownByName(const QDir& folder)
{
    return !folder.exists("machine-id") && !folder.entryList({"preferences*.json"}).isEmpty();
}

static QString KeptId(const QString& folder)
{
    const auto isKnownByName = IsKnownByName(folder);
    QFile file(folder + "/machine-id");
    // It is empty if the disk was full.
    if (const auto kept = file.open(QFile::ReadWrite) ? file.readAll() : QByteArray(); !kept.isEmpty())
        return QString::fromUtf8(kept);
    const auto id = isKnownByName ? QSysInfo::machineHostName() : QUuid::createUuid().toString(QUuid::Id128);
    file.write(id.toUtf8());
    const auto isWritten = file.flush();
    // If it were lost while the preferences are kept, all phones would be known by the same name.
    fsync(file.handle());
    // An empty file would make the next start choose another id.
    if (isKnownByName && !isWritten)
        QFile::remove(file.fileName());
    return id;
}

void Device::IdentifyMachine(const QString& folder, const QString& ownId)
{
    machine = ownId.isEmpty() ? KeptId(folder) : ownId;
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
    return TestClock ? TestClock() : QDateTime::currentDateTime();
}

void Device::Quit()
{
    QMetaObject::invokeMethod(qApp, &QCoreApplication::quit, Qt::QueuedConnection);
}
