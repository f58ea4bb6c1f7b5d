#pragma once

#include <QString>

/// Commands with which administrators change the preferences on this device. A command is stored in the player's user data, and is
/// received with them until it has been removed.
namespace AdminCommands {

using IsReadable = bool;

/// Changes preferences as soon as the back end has removed the command. `entries` is a list such as "Int▲key▲5§String▲key▲text".
IsReadable EditPrefs(const QString& entries);
IsReadable ResetPrefs(const QString&);
/// Deletes the preferences in a list such as "key1-key2".
IsReadable DeletePrefsKeys(const QString& keys);

} // namespace AdminCommands
