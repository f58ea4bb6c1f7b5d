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

static QString machineId;

static bool UsedHostNameAsId(const QDir& folder)
{
    return !folder.exists("machine-id") && !folder.entryList({"preferences*.json"}).isEmpty();
}

/// Writes the id to the file. Returns false if that fails, for example because the disk is full.
static bool SaveMachineId(const QString& id, QFile& file)
{
    file.write(id.toUtf8());
    const auto isWritten = file.flush();
    // Make sure that the file reaches the disk. If a crash lost the file, the next start could mistake this installation for one from an
    // old version, which used the host name as the id. Many phones have the same host name, and would then share an id.
    fsync(file.handle());
    return isWritten;
}

static QString LoadOrCreateMachineId(const QString& folder)
{
    const auto usedHostNameAsId = UsedHostNameAsId(folder);
    QFile file(folder + "/machine-id");
    const auto storedId = file.open(QFile::ReadWrite) ? file.readAll() : QByteArray();
    // The file is empty if it is new, or if the disk was full when the id was saved.
    if (!storedId.isEmpty())
        return QString::fromUtf8(storedId);
    const auto newId = usedHostNameAsId ? QSysInfo::machineHostName() : QUuid::createUuid().toString(QUuid::Id128);
    const auto isSaved = SaveMachineId(newId, file);
    const auto wouldEmptyFileHideOldId = usedHostNameAsId && !isSaved;
    if (wouldEmptyFileHideOldId)
        QFile::remove(file.fileName());
    return newId;
}

void Device::IdentifyMachine(const QString& folder, const QString& ownId)
{
    machineId = ownId.isEmpty() ? LoadOrCreateMachineId(folder) : ownId;
}

QString Device::Id()
{
    if (const auto chosen = Configuration::Text("Device/Id"); !chosen.isEmpty())
        return chosen;
    QStringList identity{"FishingCards", machineId, QDir::homePath(), Profile};
    if (!Game.isEmpty())
        identity << Game;
    return QCryptographicHash::hash(identity.join('\n').toUtf8(), QCryptographicHash::Sha256).toHex().left(32);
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
