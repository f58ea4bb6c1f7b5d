#pragma once

#include <QString>

/// What administrators have the device do to its preferences. An order stands in the user data, and is taken again at the next
/// start, until it has been removed.
namespace AdminCommands {

/// "Int▲key▲5§String▲key▲text"
bool EditPrefs(const QString& entries);
bool ResetPrefs(const QString&);
/// "key-key"
bool DeletePrefsKeys(const QString& keys);

} // namespace AdminCommands
