#include "Scenes/Profile.h"

#include "Engine/Device.h"
#include "Engine/Preferences.h"

#include <QDir>
#include <QLockFile>
#include <QRegularExpression>
#include <QStandardPaths>

bool IsValidProfileName(const QString& name)
{
    // U+200C is the zero-width non-joiner, which is common in Persian names.
    static const QRegularExpression forbidden("[^\\p{L}\\p{M}\\p{Nd}\\x{200C}_-]");
    return !name.contains(forbidden);
}

bool OpenProfile()
{
    const auto folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    const auto file = folder + (Device::Profile.isEmpty() ? "/preferences.json" : "/preferences-" + Device::Profile + ".json");
    QDir().mkpath(folder);
    static QLockFile lock(file + ".lock");
    // The lock is held until the application ends. A lock file left behind by a killed process is ignored, even if the machine's host name
    // has changed since.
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
