#pragma once

#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/AnalyticsFeature/Components.h"

/// Tells the studio what players use. Nothing is sent in debug mode, and nothing ever comes back.
namespace AnalyticsService {

/// Sends the name with the letter of the current game behind it.
void SendCustomEvent(const QString& name);
void SendRealMoneyEvent(const QString& name, double value);
void SendStatisticsEvent(const QString& statistic, int value);

/// Under exactly this name.
void LogEvent(const QString& name, const std::vector<AnalyticsParameter>& parameters = {});

} // namespace AnalyticsService
