#include "Features/Backend/BackendFeature/BackendUserDataService.h"

#include "Features/Common/GameController/GameController.h"

namespace BackendUserDataService {

static void Refuse(Error error)
{
    if (error)
        GameController::DoActionWithDelay(0, [error = std::move(error)] { error("no connection"); });
}

static void Update(const Data& data, const QStringList& keysToRemove, std::function<void()> result, Error error)
{
    if (!CurrentStore)
        return Refuse(std::move(error));
    CurrentStore->Update(
        data, keysToRemove, result ? std::move(result) : [] {}, error ? std::move(error) : [](const QString&) {});
}

void UpdateUserData(const Data& data, std::function<void()> result, Error error)
{
    Update(data, {}, std::move(result), std::move(error));
}

void RemoveUserData(const QStringList& keys, std::function<void()> result, Error error)
{
    Update({}, keys, std::move(result), std::move(error));
}

void GetUserData(const QString& playFabId, std::function<void(const Data&)> result, Error error)
{
    if (!CurrentStore)
        return Refuse(std::move(error));
    CurrentStore->Get(
        playFabId, std::move(result), error ? std::move(error) : [](const QString&) {});
}

} // namespace BackendUserDataService
