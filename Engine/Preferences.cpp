#include "Engine/Preferences.h"

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QSaveFile>

namespace Preferences {

namespace {

QString file;
QJsonObject values;
bool isChanged = false;

void Put(const QString& key, const QJsonValue& value)
{
    if (values.value(key) == value)
        return;
    values.insert(key, value);
    isChanged = true;
}

void KeepAside()
{
    const auto aside = file + ".unreadable-" + QDateTime::currentDateTime().toString("yyyyMMdd-hhmmss");
    qCritical("The preferences can't be read. They are kept as %s.", qPrintable(aside));
    QFile::rename(file, aside);
}

} // namespace

void Open(const QString& path)
{
    file = path;
    values = {};
    isChanged = false;
    QFile stored(path);
    if (path.isEmpty() || !stored.exists())
        return;
    const auto document = stored.open(QFile::ReadOnly) ? QJsonDocument::fromJson(stored.readAll()) : QJsonDocument();
    stored.close();
    if (document.isObject())
        values = document.object();
    else
        KeepAside();
}

bool Has(const QString& key)
{
    return values.contains(key);
}

int Int(const QString& key, int otherwise)
{
    return values.value(key).toInt(otherwise);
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

void Save()
{
    if (!isChanged || file.isEmpty())
        return;
    // After a failure the next change tries again.
    isChanged = false;
    QDir().mkpath(QFileInfo(file).path());
    QSaveFile next(file);
    if (!next.open(QFile::WriteOnly) || next.write(QJsonDocument(values).toJson()) < 0 || !next.commit())
        qCritical("The preferences can't be written: %s", qPrintable(next.errorString()));
}

} // namespace Preferences
