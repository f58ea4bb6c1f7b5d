#pragma once

#include <QString>

/// What administrators have the device do to its preferences. An order stands in the user data, and is taken again at the next
/// start, until it has been removed.
namespace AdminCommands {

using IsReadable = bool;

/// "Int▲key▲5§String▲key▲text"
IsReadable EditPrefs(const QString& entries);
IsReadable ResetPrefs(const QString&);
/// "key-key"
IsReadable DeletePrefsKeys(const QString& keys);

} // namespace AdminCommands
