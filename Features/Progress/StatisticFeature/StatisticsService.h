#pragma once

#include <QString>

/// Converts the ten counters of the `MiscStatistic` entity to and from their format in the user data: numbers joined by "-".
namespace StatisticsService {

QString GetMiscStatisticsString();
/// Sets the `MiscStatistic` counters, or does nothing if `value` isn't a list of at least ten numbers.
void AnalyzieMiscStatisticsString(const QString& value);

} // namespace StatisticsService
