#pragma once

#include <functional>
#include <QHash>
#include <QString>
#include <QStringList>

/// What is stored for players on the back ends, where everybody can read it.
namespace BackendUserDataService {

using Data = QHash<QString, QString>;
using Error = std::function<void(const QString&)>;

/// This is the player's now. Both back ends get it as soon as they can.
void UpdateUserData(const Data& data, const QStringList& removedKeys = {});
/// The game has read what the player was given before, or plays at the alternative back end, which doesn't keep that. Until then
/// nothing may be given, as he could have it already.
bool IsUserDataRead();
/// What the player has under this key, as far as the device knows.
QString Stored(const QString& key);

// Each of these is answered once, later.

/// This becomes the player's if a back end takes it. After an error nothing has changed.
void UpdateUserData(const Data& data, std::function<void()> onDone, Error onError = {});
void RemoveUserData(const QStringList& keys, std::function<void()> onDone = {}, Error onError = {});
/// Removes an administrator's order. It is carried out only once it is gone from the back end that gave it: it would come again.
void ConsumeCommand(const QString& command, std::function<void()> carryOut);
/// From the current back end. An empty id is the player's own, and on Nakama every id is. Then the profile takes in what
/// somebody else has changed there.
void GetUserData(const QString& playFabId, std::function<void(const Data&)> onResult, Error onError = {});

} // namespace BackendUserDataService
