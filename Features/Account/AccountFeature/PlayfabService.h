#pragma once

#include <QHash>
#include <QString>

/// How what a back end holds corrects the profile on the device.
namespace PlayfabService {

/// Unforced, balances and counters only go up, while ratings and levels are set.
inline constexpr bool Forced = true;
inline constexpr bool Unforced = false;
void ApplyStatisticsFromPlayfab(bool isForced, const QHash<QString, int>& valueList);

/// What administrators write comes at every login, and has a number so that it counts once: the preference has the last.
bool IsNewSerial(const QString& preference, int serial);

} // namespace PlayfabService
