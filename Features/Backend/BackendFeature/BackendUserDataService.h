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

void UpdateUserData(const Data& data, std::function<void()> result = {}, Error error = {});
/// Deletes what is stored under these keys.
void RemoveUserData(const QStringList& keys, std::function<void()> result = {}, Error error = {});
void GetUserData(const QString& playFabId, std::function<void(const Data&)> result, Error error = {});

/// Where the data lies. Its callbacks are never empty.
class Store {
public:
    virtual ~Store() = default;
    virtual void Update(const Data& data, const QStringList& keysToRemove, std::function<void()> result, Error error) = 0;
    virtual void Get(const QString& playFabId, std::function<void(const Data&)> result, Error error) = 0;
};

/// Without one every call is refused. There is none yet.
inline Store* CurrentStore = nullptr;

} // namespace BackendUserDataService
