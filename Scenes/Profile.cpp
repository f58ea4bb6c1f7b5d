#include "Scenes/Profile.h"

#include "Engine/Device.h"
#include "Engine/Preferences.h"

#include <QDir>
#include <QLockFile>
#include <QRegularExpression>
#include <QStandardPaths>

bool IsValidProfileName(const QString& name)
{
    // In Persian names an invisible character, U+200C, keeps letters apart.
    static const QRegularExpression forbidden("[^\\p{L}\\p{M}\\p{Nd}\\x{200C}_-]");
    return !name.contains(forbidden);
}

bool OpenProfile()
{
    const auto folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    const auto file = folder + (Device::Profile.isEmpty() ? "/preferences.json" : "/preferences-" + Device::Profile + ".json");
    QDir().mkpath(folder);
    static QLockFile lock(file + ".lock");
    // It holds for as long as the game runs. One that a killed game has left doesn't count, whatever the machine was called then.
    lock.setStaleLockTime(0);
    lock.removeStaleLockFile();
    const auto isOpenInOtherProcess = !lock.tryLock() && lock.error() == QLockFile::LockFailedError;
    if (isOpenInOtherProcess)
        return false;
    Device::IdentifyMachine(folder);
    Preferences::AreWrittenInBackground = true;
    Preferences::Open(file);
    return true;
}
