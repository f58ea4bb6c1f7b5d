#include "Features/Backend/BackendFeature/BackendStatisticService.h"

#include "Features/Common/GameController/GameController.h"

namespace BackendStatisticService {

void SendStatistic(const Statistics&, std::function<void()>, Error error, bool)
{
    if (error)
        GameController::DoActionWithDelay(0, [error] { error("no connection"); });
}

void UpdatePlayerStatistics(const Statistics& updates, std::function<void()> result, Error error)
{
    SendStatistic(updates, result, error);
}

void SendStatisticToNakamaStorageAsync(const Statistics& updates, std::function<void()> result, Error error)
{
    SendStatistic(updates, result, error);
}

void GetPlayerStatistics(const QStringList&, std::function<void(const Statistics&)>, Error error)
{
    SendStatistic({}, {}, error);
}

} // namespace BackendStatisticService
