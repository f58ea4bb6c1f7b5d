#include "Engine/Preferences.h"

#include <chrono>
#include <future>
#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMap>
#include <QSaveFile>

namespace Preferences {

namespace {

/// Not a `QJsonObject`, because that may not free replaced strings.
using Values = QMap<QString, QJsonValue>;

QString file;
Values values;
Values snapshot;
/// The write in progress. Its result is an error message, or empty on success.
std::future<QString> pendingWrite;
/// True if `values` has changed since it was copied to `snapshot`.
bool isChanged = false;
/// True if `Save` has to write `snapshot` to disk.
bool isSnapshotUnwritten = false;
bool areChangesHeldBack = false;
bool hasWriteFailed = false;
bool hasLostChanges = false;

void Put(const QString& key, const QJsonValue& value)
{
    if (values.value(key) == value)
        return;
    values.insert(key, value);
    isChanged = true;
}

Values FromJson(const QJsonObject& object)
{
    Values read;
    for (auto value = object.begin(); value != object.end(); ++value)
        read.insert(value.key(), value.value());
    return read;
}

QByteArray ToJson(const Values& state)
{
    QJsonObject object;
    for (const auto& [key, value] : state.asKeyValueRange())
        object.insert(key, value);
    return QJsonDocument(object).toJson();
}

/// Marks a file that lacks the latest changes because a write failed. The mark is the file's modification time, which can be changed even
/// if the disk is full.
const auto fileTimeAfterFailedWrite = QDateTime::fromSecsSinceEpoch(1);

void MarkLastWriteAsFailed(const QString& path)
{
    QFile existing(path);
    if (existing.open(QFile::ExistingOnly | QFile::Append))
        existing.setFileTime(fileTimeAfterFailedWrite, QFile::FileModificationTime);
}

QString WriteOrReturnError(const QString& path, const Values& state)
{
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile next(path);
    // On a full disk, `write` still succeeds for a small file, because it is buffered. Without `flush`, `commit` would then replace the
    // good file with an empty one.
    const auto isWritten = next.open(QFile::WriteOnly) && next.write(ToJson(state)) >= 0 && next.flush() && next.commit();
    if (isWritten)
        return {};
    MarkLastWriteAsFailed(path);
    return next.errorString();
}

void FinishWrite()
{
    if (!pendingWrite.valid())
        return;
    const auto error = pendingWrite.get();
    if (!error.isEmpty() && !hasWriteFailed)
        qCritical("The preferences can't be written: %s", qPrintable(error));
    hasWriteFailed = !error.isEmpty();
    isSnapshotUnwritten |= hasWriteFailed;
}

/// Copies changed values to `snapshot`, even while an earlier snapshot is being written. If the game is still applying a change, such as a
/// purchase, `PrepareToSave` returns false, and the copy is postponed by up to 60 frames.
void UpdateSnapshotIfComplete()
{
    constexpr int maxFramesToAwaitResponses = 60;
    static int framesHeldBack = 0;
    const auto areRelatedChangesMissing = isChanged && PrepareToSave && !PrepareToSave();
    const auto mayAwaitResponses = framesHeldBack < maxFramesToAwaitResponses;
    areChangesHeldBack = areRelatedChangesMissing && mayAwaitResponses;
    framesHeldBack = areChangesHeldBack ? framesHeldBack + 1 : 0;
    if (!isChanged || areChangesHeldBack)
        return;
    snapshot = values;
    isChanged = false;
    isSnapshotUnwritten = true;
}

void SetUnreadableFileAside()
{
    const auto aside = file + ".unreadable-" + QDateTime::currentDateTime().toString("yyyyMMdd-hhmmss");
    qCritical("The preferences can't be read. They are kept as %s.", qPrintable(aside));
    QFile::rename(file, aside);
}

} // namespace

void Open(const QString& path)
{
    file = path;
    values = snapshot = {};
    isChanged = isSnapshotUnwritten = areChangesHeldBack = hasWriteFailed = hasLostChanges = false;
    QFile existing(path);
    if (path.isEmpty() || !existing.exists())
        return;
    const auto contents = existing.open(QFile::ReadOnly) ? existing.readAll() : QByteArray();
    existing.close();
    const auto document = QJsonDocument::fromJson(contents);
    if (!document.isObject())
        return SetUnreadableFileAside();
    snapshot = values = FromJson(document.object());
    hasLostChanges = QFileInfo(path).lastModified() == fileTimeAfterFailedWrite;
}

bool HaveLostChanges()
{
    return hasLostChanges;
}

bool Has(const QString& key)
{
    return values.contains(key);
}

int Int(const QString& key, int otherwise)
{
    return values.value(key).toInt(otherwise);
}

float Float(const QString& key, float otherwise)
{
    return static_cast<float>(values.value(key).toDouble(otherwise));
}

QString Text(const QString& key, const QString& otherwise)
{
    return values.value(key).toString(otherwise);
}

void Set(const QString& key, int value)
{
    Put(key, value);
}

void Set(const QString& key, const QString& value)
{
    Put(key, value);
}

void SetFloat(const QString& key, float value)
{
    Put(key, value);
}

void Delete(const QString& key)
{
    if (!Has(key))
        return;
    values.remove(key);
    isChanged = true;
}

void DeleteAll()
{
    values = {};
    isChanged = true;
}

bool AreSaved()
{
    return !isChanged && !isSnapshotUnwritten && !pendingWrite.valid();
}

bool HaveFailed()
{
    return hasWriteFailed;
}

void DropHeldBackChanges()
{
    if (areChangesHeldBack)
        values = snapshot;
    areChangesHeldBack = false;
}

void Save()
{
    UpdateSnapshotIfComplete();
    const auto isStillWriting = pendingWrite.valid() && pendingWrite.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
    if (isStillWriting)
        return;
    FinishWrite();
    const auto mustWrite = std::exchange(isSnapshotUnwritten, false);
    if (!mustWrite || file.isEmpty())
        return;
    pendingWrite = std::async(AreWrittenInBackground ? std::launch::async : std::launch::deferred, WriteOrReturnError, file, snapshot);
    if (!AreWrittenInBackground)
        FinishWrite();
}

void SaveNow()
{
    FinishWrite();
    Save();
    FinishWrite();
}

} // namespace Preferences
