/*
 * Loads settings from INI files into one map, which the getters read. `Open` fills it with the
 * built-in defaults and merges the user's file over them, and `Set` can later change keys that
 * exist. The application name must be set before `Open`, because it selects the overriding
 * section.
 */
#include "Engine/Configuration.h"

#include "Ecs/Store.h"
#include "Platform/OwnLoopback.h"

#include <QCoreApplication>
#include <QSettings>

namespace Configuration {

namespace {

QHash<QString, QString> values;

QHash<QString, QString> ReadFile(const QString& path)
{
    const QSettings file(path, QSettings::IniFormat);
    QHash<QString, QString> found;
    // `QSettings` splits values at commas, so rejoin the parts.
    for (const auto& key : file.allKeys())
        found.insert(key, file.value(key).toStringList().join(','));
    const auto sectionOfThisGame = QCoreApplication::applicationName() + '/';
    // `keys()` returns a separate list, so the loop may insert into the map. For an application
    // named `Chess`, `Chess/Device/Id` replaces `Device/Id`.
    for (const auto& key : found.keys()) {
        if (!key.startsWith(sectionOfThisGame))
            continue;
        const auto overriddenKey = key.mid(sectionOfThisGame.size());
        found.insert(overriddenKey, found.value(key));
    }
    return found;
}

QString LocalServerAddress()
{
    const auto chosen = values.value("LocalServer/Address");
    return chosen.isEmpty() ? OwnLoopback().toString() : chosen;
}

} // namespace

void Open(const QString& usersFile)
{
    values = ReadFile(":/configuration.ini");
    if (!usersFile.isEmpty())
        values.insert(ReadFile(usersFile));
}

bool Set(const QString& key, const QString& value)
{
    if (!values.contains(key))
        return false;
    values[key] = value;
    return true;
}

QString Text(const QString& key)
{
    if (!values.contains(key))
        Ecs::OnFault("the configuration has no " + key.toStdString());
    // Replaces the placeholder in a copy, so a later change of `LocalServer/Address` still takes
    // effect.
    return values.value(key).replace("{LocalServer}", LocalServerAddress());
}

int Int(const QString& key)
{
    // Text that isn't a number gives 0.
    return Text(key).toInt();
}

bool IsOn(const QString& key)
{
    return Text(key) == "true";
}

} // namespace Configuration
