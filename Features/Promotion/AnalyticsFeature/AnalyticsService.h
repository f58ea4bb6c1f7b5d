#pragma once

#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/AnalyticsFeature/Components.h"

/// Sends analytics events, except in debug mode.
namespace AnalyticsService {

/// Sends an event. Adds a letter for the selected card game to the event's name, as in "Boosted_Offered (C)".
void SendCustomEvent(const QString& name);
void SendRealMoneyEvent(const QString& name, double value);
void SendStatisticsEvent(const QString& statistic, int value);

/// Sends an event. Unlike `SendCustomEvent`, doesn't add a letter for the card game to the name.
void LogEvent(const QString& name, const std::vector<AnalyticsParameter>& parameters = {});

} // namespace AnalyticsService
