#pragma once

#include <QString>

/// Settings such as addresses, API keys and switches. `configuration.ini` lists them all with their defaults. A setting is identified by
/// its section and name, such as "Device/Id".
namespace Configuration {

/// Loads the defaults, discarding all earlier values. If `usersFile` is given, its values take precedence.
void Open(const QString& usersFile = {});
/// Sets the value, or returns false if the key is unknown.
bool Set(const QString& key, const QString& value);

/// Returns the value. `{LocalServer}` is replaced by the address of the local server, which simulates the external services.
QString Text(const QString& key);
int Int(const QString& key);
bool IsOn(const QString& key);

} // namespace Configuration
