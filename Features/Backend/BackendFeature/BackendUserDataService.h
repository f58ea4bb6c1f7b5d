#pragma once

#include <functional>
#include <QHash>
#include <QString>
#include <QStringList>

/// What is stored for players on the back ends. Every call is answered once, later: with a result, or with
/// an error when no back end could do it.
namespace BackendUserDataService {

using Data = QHash<QString, QString>;
using Error = std::function<void(const QString&)>;

/// Writes to both back ends, where everybody can read it. It has worked as soon as one has taken it.
void UpdateUserData(const Data& data, std::function<void()> result = {}, Error error = {});
/// Deletes what is stored under these keys.
void RemoveUserData(const QStringList& keys, std::function<void()> result = {}, Error error = {});
/// From the current back end. An empty id is the player's own, and on Nakama every id is.
void GetUserData(const QString& playFabId, std::function<void(const Data&)> result, Error error = {});

} // namespace BackendUserDataService
