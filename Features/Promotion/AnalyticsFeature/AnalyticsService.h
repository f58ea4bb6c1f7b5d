#pragma once

#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/AnalyticsFeature/Components.h"

/// Reports to the studio how players use the application. Nothing is sent in debug mode.
namespace AnalyticsService {

/// Sends an event. Adds a letter for the selected card game to the event's name, as in "Boosted_Offered (C)".
void SendCustomEvent(const QString& name);
void SendRealMoneyEvent(const QString& name, double value);
void SendStatisticsEvent(const QString& statistic, int value);

/// Sends an event with exactly this name.
void LogEvent(const QString& name, const std::vector<AnalyticsParameter>& parameters = {});

} // namespace AnalyticsService
