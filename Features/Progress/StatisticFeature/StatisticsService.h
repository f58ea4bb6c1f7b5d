#pragma once

#include <QString>

/// Converts the ten counters of the `MiscStatistic` entity to and from their format in the user data: numbers joined by "-".
namespace StatisticsService {

QString GetMiscStatisticsString();
/// Sets the counters from the text, or does nothing if it contains fewer than ten numbers.
void AnalyzieMiscStatisticsString(const QString& value);

} // namespace StatisticsService
