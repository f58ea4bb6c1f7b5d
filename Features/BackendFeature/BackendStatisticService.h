#pragma once

#include <QHash>
#include <QString>

/// The player's statistics on the back ends, by their names. There is no back end yet.
namespace BackendStatisticService {

inline void SendStatistic(const QHash<QString, int>& /*updates*/) { }

} // namespace BackendStatisticService
