#pragma once

#include <QString>

/// The counters of the `MiscStatistic` entity as the user data keeps them: ten numbers joined by "-".
namespace StatisticsService {

QString GetMiscStatisticsString();
/// A text with fewer than ten numbers changes nothing.
void AnalyzieMiscStatisticsString(const QString& value);

} // namespace StatisticsService
