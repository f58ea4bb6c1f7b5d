#include "Features/Backend/BackendFeature/BackendTitleService.h"

#include "Features/Common/GameController/GameController.h"

void BackendTitleService::GetTitleData(const QStringList&, std::function<void(const Data&)>, std::function<void(const QString&)> error)
{
    if (error)
        GameController::DoActionWithDelay(0, [error] { error("no connection"); });
}
