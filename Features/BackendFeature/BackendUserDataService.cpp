#include "Features/BackendFeature/BackendUserDataService.h"

#include "Features/GameController/GameController.h"

/// There is no back end yet.
static void Refuse(BackendUserDataService::Error error)
{
    if (error)
        GameController::DoActionWithDelay(0, [error = std::move(error)] { error("no connection"); });
}

namespace BackendUserDataService {

void UpdateUserData(const Data& /*data*/, std::function<void()> /*result*/, Error error)
{
    Refuse(std::move(error));
}

void GetUserData(const QString& /*playFabId*/, std::function<void(const Data&)> /*result*/, Error error)
{
    Refuse(std::move(error));
}

} // namespace BackendUserDataService
