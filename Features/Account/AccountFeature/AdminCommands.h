#pragma once

#include <QString>

/// Commands from administrators that change the preferences on this device. A command is stored in the player's user data. Until it is
/// removed, it arrives whenever the user data is read.
namespace AdminCommands {

using IsReadable = bool;

/// Sets the preferences in a list such as "Int▲key▲5§String▲key▲text".
IsReadable EditPrefs(const QString& entries);
IsReadable ResetPrefs(const QString&);
/// Deletes the preferences in a list such as "key1-key2".
IsReadable DeletePrefsKeys(const QString& keys);

} // namespace AdminCommands
