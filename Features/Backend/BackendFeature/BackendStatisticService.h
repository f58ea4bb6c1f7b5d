#pragma once

#include <functional>
#include <QHash>
#include <QString>

/// The player's statistics on the back ends, by their names. There is no back end yet.
namespace BackendStatisticService {

inline void SendStatistic(const QHash<QString, int>& /*updates*/) { }

inline void UpdatePlayerStatistics(
    const QHash<QString, int>& /*updates*/, const std::function<void()>& /*result*/, const std::function<void(const QString&)>& error)
{
    error("no connection");
}

} // namespace BackendStatisticService
