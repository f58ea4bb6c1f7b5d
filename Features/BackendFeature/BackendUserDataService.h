#pragma once

#include <functional>
#include <QHash>
#include <QString>

/// What is stored for players on the back ends. Every call is answered once, later: with a result, or with
/// an error when no back end could do it.
namespace BackendUserDataService {

using Data = QHash<QString, QString>;
using Error = std::function<void(const QString&)>;

void UpdateUserData(const Data& data, std::function<void()> result = {}, Error error = {});
void GetUserData(const QString& playFabId, std::function<void(const Data&)> result, Error error = {});

} // namespace BackendUserDataService
