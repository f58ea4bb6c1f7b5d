#pragma once

#include <QHash>
#include <QString>

/// Applies data from the back ends to the profile on this device.
namespace PlayfabService {

/// The values of `isForced`. With `Unforced`, balances and match counters can only increase. Ratings and the level are set in both cases.
inline constexpr bool Forced = true;
inline constexpr bool Unforced = false;
void ApplyStatisticsFromPlayfab(bool isForced, const QHash<QString, int>& valueList);

/// Returns whether the serial number differs from the one stored in the preference. Messages and rewards from administrators can be
/// received several times, and their serial numbers show which ones are new.
bool IsNewSerial(const QString& preference, int serial);

} // namespace PlayfabService
