#pragma once

#include <QString>

/// Settings such as addresses, keys and switches. `configuration.ini` lists them all with their defaults. A key has the form
/// "Section/Name".
namespace Configuration {

/// Loads the defaults, then the user's own file if there is one. Discards values that were set before.
void Open(const QString& usersFile = {});
/// Sets the value, or returns false if the key is unknown.
bool Set(const QString& key, const QString& value);

/// Returns the value, with `{LocalServer}` replaced by the address of the local server.
QString Text(const QString& key);
int Int(const QString& key);
bool IsOn(const QString& key);

} // namespace Configuration
