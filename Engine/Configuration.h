#pragma once

#include <QString>

/// Addresses, keys and switches. `configuration.ini` names them all and holds their defaults; a key is
/// "Section/Name".
namespace Configuration {

/// Forgets what was set and reads the defaults, then the file with the user's own values if there is one.
void Open(const QString& usersFile = {});
/// Says whether there is such a key.
bool Set(const QString& key, const QString& value);

/// With the address of the local server where the value says `{LocalServer}`.
QString Text(const QString& key);
int Int(const QString& key);
bool IsOn(const QString& key);

} // namespace Configuration
