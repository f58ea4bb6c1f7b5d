#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Table/GameModesFeature/Components.h"

void AnalyticsService::SendCustomEvent(const QString& name)
{
    static constexpr const char* suffixes[] = {" (C)", " (B)", " (S)"};
    if (const auto* type = core.Find<GameType>())
        LogEvent(name + suffixes[static_cast<int>(type->value)]);
}

void AnalyticsService::SendRealMoneyEvent(const QString& name, double value)
{
    LogEvent("purchase", {{name, value}});
}

void AnalyticsService::SendStatisticsEvent(const QString& statistic, int value)
{
    LogEvent("Statistics" + statistic, {{"Statistics", value}});
}

void AnalyticsService::LogEvent(const QString& name, const std::vector<AnalyticsParameter>& /*parameters*/)
{
    DebugService::Log("event: " + name);
}
