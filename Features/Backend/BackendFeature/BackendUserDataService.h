#pragma once

#include <functional>
#include <QHash>
#include <QString>
#include <QStringList>

/// Reads and writes user data: strings that the back ends store for each player and that everybody can read.
namespace BackendUserDataService {

using Data = QHash<QString, QString>;
using Error = std::function<void(const QString&)>;

/// Changes the user data without waiting for the back ends, which are updated in the background.
void UpdateUserData(const Data& data, const QStringList& removedKeys = {});
/// Returns whether the player's user data has been read and applied. Also true if the player is only logged in to the alternative back end
/// (see `PlayfabAlternativeService`), which stores no user data. Some rewards wait for this, because the user data shows whether the player
/// has already received them.
bool IsUserDataRead();
/// Returns the value that is stored on this device for this key.
QString Stored(const QString& key);

// The functions below are asynchronous. Those with two callbacks call exactly one of them.

/// Changes the player's user data as soon as one of the back ends accepts the update. If both fail, nothing changes.
void UpdateUserData(const Data& data, std::function<void()> onDone, Error onError = {});
void RemoveUserData(const QStringList& keys, std::function<void()> onDone = {}, Error onError = {});
/// Removes an administrator's command, such as "ResetPrefs", from the player's user data on both back ends. Calls `carryOut` after the
/// current back end has removed the command. A command that is carried out before its removal could be carried out again at the next
/// login.
void ConsumeCommand(const QString& command, std::function<void()> carryOut);
/// Reads a player's user data from the current back end. An empty id stands for the local player. The local player's data is merged into
/// the profile, and `onResult` receives the merged data.
///
/// On Nakama, the id is ignored, and the local player's data is read. To read another player's data, use `OtherPlayers::AskForUserData`.
void GetUserData(const QString& playFabId, std::function<void(const Data&)> onResult, Error onError = {});

} // namespace BackendUserDataService
